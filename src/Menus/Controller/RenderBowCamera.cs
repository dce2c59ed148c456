using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>A bow that turns through every direction, to turn one's own along with it.</summary>
public sealed class RenderBowCamera() : ModelCamera(ControllerBow.Build(isSecond: false), Size)
{
    private const float Size = 1.12f, DegreesPerSecond = 60;

    // Whoever only spun his bow as this one spins would tell the magnetometer next to nothing.
    private const float TipDegreesPerSecond = 40;

    private static readonly Slot<Shared<RenderBowCamera>> shared = new(static () => new(static () => new(), metersBelow: 600));

    private float seconds;
    private bool isSecond;

    /// <summary>For each time, <see cref="Unload"/> is to be called once.</summary>
    public static RenderBowCamera Load() => shared.Value.Load();

    public static void Unload() => shared.Value.Unload();

    /// <summary>Shows a bow of the second model from now on, or of the first.</summary>
    public void SetModel(bool isSecond)
    {
        if (isSecond == this.isSecond) return;
        this.isSecond = isSecond;
        sphere.Need<MeshRenderer>().Mesh = ControllerBow.Build(isSecond).ToMesh();
    }

    protected override void OnFrame()
    {
        seconds += Clock.FrameSeconds;
        sphere.Transform.LocalRotation
            = Rotation.Euler(0, 0, TipDegreesPerSecond * seconds) * Rotation.Euler(0, DegreesPerSecond * seconds, 0);
    }
}
