using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>The sensor as a thing that turns, for all who show how to calibrate it. It stands as long as somebody looks.</summary>
public sealed class RenderModuleCamera : Component
{
    private const int Pixels = 512, OwnLayer = 30;
    private const float FarBelow = -500, DistanceMeters = 3.4f, LensDegrees = 30;
    private const double TurnSeconds = 1.5;

    private static readonly Slot<Shared> shared = new(static () => new Shared());

    private readonly GameObject sphere = new("Sphere")
    {
        Layer = OwnLayer, With = [new MeshRenderer(SensorModule.Build().ToMesh(), Surfaces.Solid())],
    };

    private int _mode = 1;
    private double startSeconds;

    /// <summary>null: nobody looks</summary>
    public static RenderModuleCamera? ins { get => shared.Value.Ins; private set => shared.Value.Ins = value; }

    public CameraTexture Picture { get; } = new(Pixels, Pixels);

    /// <summary>For each time, <see cref="Unload"/> is to be called once.</summary>
    public static void Load()
    {
        if (shared.Value.LoadCount++ > 0) return;
        var holder = new GameObject(nameof(RenderModuleCamera)) { At = new(0, FarBelow, 0) };
        holder.Persist();
        holder.Add(ins = new RenderModuleCamera());
    }

    public static void Unload()
    {
        if (shared.Value.LoadCount == 0 || --shared.Value.LoadCount > 0) return;
        ins?.GameObject.Destroy();
        ins = null;
    }

    /// <param name="mode">0: it lies still on its back; 1: it turns round one axis after the other</param>
    public void SetMode(int mode) => (_mode, startSeconds) = (mode, Clock.RealSeconds);

    protected override void OnCreated()
    {
        sphere.Transform.SetParent(Transform, keepWorldPose: false);
        new GameObject("Camera")
        {
            At = new(0, 0, -DistanceMeters),
            With =
            [
                new Camera
                {
                    Target = Picture, FieldOfViewDegrees = LensDegrees, LayerMask = Layers.Mask(OwnLayer),
                    Clear = ClearKind.Colour, Background = Color.White,
                },
            ],
        }.Transform.SetParent(Transform, keepWorldPose: false);
    }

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

    private sealed class Shared
    {
        public RenderModuleCamera? Ins;
        public int LoadCount;
    }
}
