using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>The sensor as a thing that turns, for all who show how to calibrate it.</summary>
public sealed class RenderModuleCamera() : ModelCamera(SensorModule.Build())
{
    private const double TurnSeconds = 1.5;

    private static readonly Slot<Shared<RenderModuleCamera>> shared = new(static () => new(static () => new(), metersBelow: 500));

    private int _mode = 1;
    private double startSeconds;

    /// <summary>null: nobody looks</summary>
    public static RenderModuleCamera? ins => shared.Value.Ins;

    /// <summary>For each time, <see cref="Unload"/> is to be called once.</summary>
    public static RenderModuleCamera Load() => shared.Value.Load();

    public static void Unload() => shared.Value.Unload();

    /// <param name="mode">0: it lies still on its back; 1: it turns round one axis after the other</param>
    public void SetMode(int mode) => (_mode, startSeconds) = (mode, Clock.RealSeconds);

    protected override void OnFrame()
    {
        var turns = (Clock.RealSeconds - startSeconds) / TurnSeconds;
        var share = turns % 1;
        var degrees = (float)(share * (2 - share) * 360);
        sphere.Transform.LocalRotation = _mode == 0 ? Rotation.Euler(0, 0, 180) : ((int)turns % 3) switch
        {
            0 => Rotation.Euler(degrees, 0, 0),
            1 => Rotation.Euler(0, degrees, 0),
            _ => Rotation.Euler(0, 0, degrees),
        };
    }
}
