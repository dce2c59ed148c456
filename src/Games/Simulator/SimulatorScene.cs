/*
 * Registers the simulator and builds its scene. AddTo adds the card, the places and the templates,
 * and hands over Prepare and Build under the scene's name. Prepare readies targets and weapon on a
 * worker thread; Build makes the cameras, the weapon, the screens and the services.
 */
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Games.Simulator.Targets;
using Fletchwise.Games.Simulator.Weapon;

namespace Fletchwise.Games.Simulator;

/// <summary>The scene "ShotSimulatorScene": the player's eye and the services. The place of each drill comes beside it.</summary>
public static class SimulatorScene
{
    public const string Name = "ShotSimulatorScene";

    private const int ScopePixels = 512;
    private const float ScopeFieldOfViewDegrees = 8;

    public static void AddTo(Stage stage)
    {
        SimulatorCard.Add();
        SimulatorPlaces.AddTo(stage);
        SimulatorScreens.AddTo(stage.Templates);
        TargetTemplates.AddTo(stage.Templates);
        stage.Scenes.Add(Name, Build, Prepare);
    }

    /// <summary>
    /// Runs on the thread pool, so what is called in here must not depend on the calling thread.
    /// </summary>
    private static Task Prepare() => Task.Run(static () =>
    {
        TargetTemplates.Prepare();
        HeldWeapon.Prepare();
    });

    private static void Build()
    {
        // Made ahead of the tree because two places need the same camera: the object
        // "SnipeCamera", which starts switched off, and the VirtualMouse among the services. It
        // draws into a texture of its own, not onto the screen.
        var scope = new Camera
        {
            FieldOfViewDegrees = ScopeFieldOfViewDegrees, Target = new CameraTexture(ScopePixels, ScopePixels),
            LayerMask = Layers.DefaultMask, // the weapon would be in its way
        };
        _ = new GameObject("Main Camera")
        {
            Tag = Camera.MainTag, With = [new Camera(), new ScreenEffect()],
            Children =
            [
                new GameObject("SnipeCamera") { IsSwitchedOn = false, With = [scope, new ScreenEffect()] },
                new GameObject("Weapon") { With = [new HeldWeapon()] },
            ],
        };
        SimulatorScreens.Build();
        _ = new GameObject("Services")
        {
            With =
            [
                new TimerSystem(), new MonoManager(), new SoundManager(), new ScreenEffectManager(),
                new VirtualMouse { m_SnipeCamera = scope }, new TrainTaskLoader(), new Main(),
            ],
        };
    }
}
