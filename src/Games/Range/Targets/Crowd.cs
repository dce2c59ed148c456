using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>
/// The people on the two stands beside the range. All of a stand are one mesh, which its shader lets jump; of two archers, each
/// sees only one of them.
/// </summary>
public sealed class Crowd : Component
{
    private const float RiseSeconds = 0.25f, CalmSeconds = 1.2f;

    private static readonly Lazy<Mesh> left = new(() => RangePlace.Stand(-1).ToMesh());
    private static readonly Lazy<Mesh> right = new(() => RangePlace.Stand(1).ToMesh());

    private readonly Material look = Surfaces.Crowd();
    private double happyUntil;
    private float joy;

    public static void Prepare() => _ = (left.Value, right.Value);

    public static GameObject Build()
    {
        var crowd = new Crowd();
        return new GameObject("Crowd")
        {
            With = [People(left.Value), People(right.Value), crowd, Soundscapes.Stands()],
        };

        MeshRenderer People(Mesh stand) => new(stand, crowd.look) { IsStill = true };
    }

    public void Cheer(float seconds) => happyUntil = Clock.GameSeconds + seconds;

    protected override void OnFrame()
    {
        var isHappy = Clock.GameSeconds < happyUntil;
        if (joy == (isHappy ? 1 : 0)) return;
        joy = Math.Clamp(joy + Clock.FrameSeconds / (isHappy ? RiseSeconds : -CalmSeconds), 0, 1);
        look.Set("_Joy", joy);
    }
}
