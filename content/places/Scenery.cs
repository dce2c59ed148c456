using System.Collections.Immutable;
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Content.Places;

/// <summary>
/// The things that stand around in a place. Each is modelled in the background from the moment it is added;
/// putting them into a scene is quick and can be done again and again.
/// </summary>
public sealed class Scenery
{
    private readonly List<Task<Func<GameObject>>> parts = [];

    public required Light Light { get; init; }

    /// <summary>Where its own origin lies in the world.</summary>
    public Vector3 At { get; init; }

    /// <summary>Where shadows are sharp; see <see cref="Daylight"/>.</summary>
    public Vector3 ShadowCentre { get; init; } = new(0, 0, 20);
    public float ShadowReachMeters { get; init; } = 30;

    /// <summary>Ends when all is modelled.</summary>
    public Task Ready => Task.WhenAll(parts);

    /// <summary>One thing that stands still.</summary>
    public void Add(string name, Func<MeshBuilder> recipe, Material material, Vector3 at = default, float yaw = 0,
        float scale = 1, bool castsShadow = true, bool isUndermost = false) =>
        AddMany(name, recipe, material, [new(at, yaw, scale)], castsShadow, isUndermost);

    /// <summary>The same thing at several spots, each an object of its own.</summary>
    public void AddMany(string name, Func<MeshBuilder> recipe, Material material, ReadOnlySpan<Spot> spots,
        bool castsShadow = true, bool isUndermost = false)
    {
        var mesh = new Lazy<Mesh>(() => recipe().ToMesh());
        foreach (var spot in spots)
            parts.Add(Task.Run<Func<GameObject>>(() =>
            {
                var model = mesh.Value;
                return () => new GameObject(name)
                {
                    At = At + spot.At,
                    Turned = new(0, spot.Yaw, 0),
                    Scaled = new(spot.Scale),
                    With =
                    [
                        new MeshRenderer(model, material)
                        {
                            IsStill = true, CastsShadow = castsShadow, IsUndermost = isUndermost,
                        },
                    ],
                };
            }));
    }

    /// <summary>Very many copies that sway in the wind.</summary>
    public void Plant(string name, Func<MeshBuilder> recipe, Func<ImmutableArray<Instance>> places, bool castsShadow = true) =>
        parts.Add(Task.Run<Func<GameObject>>(() =>
        {
            var (model, material) = (recipe().ToMesh(), Surfaces.Plant());
            ImmutableArray<Instance> copies = [.. places().Select(copy => copy.Shifted(At))];
            return () => new GameObject(name)
            {
                With = [new MeshCopies { Mesh = model, Places = copies, Materials = new(material), CastsShadow = castsShadow }],
            };
        }));

    /// <summary>Puts all into the active scene, below one object; another light makes it another time of day.</summary>
    public GameObject Build(string name, Light? light = null)
    {
        var daylight = new Daylight
        {
            Light = light ?? Light,
            ShadowCentre = At + ShadowCentre,
            ShadowReachMeters = ShadowReachMeters,
        };
        var root = new GameObject(name) { With = [daylight] };
        foreach (var part in parts) part.Result().Transform.SetParent(root.Transform, keepWorldPose: false);
        return root;
    }
}
