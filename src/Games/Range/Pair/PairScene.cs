using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Scene;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Pair;

/// <summary>
/// The scenes "GameDouble" and, for bows whose aim a camera sees, "InfraredGameDouble": two archers on neighbouring lanes,
/// each in a half of the window.
/// </summary>
public static class PairScene
{
    // Near enough that each sees the other's arrows land, also at the shortest distance.
    private const float LaneMeters = 1.45f;
    private const int OrderBelowViews = -10;

    // What belongs to a player is found by its colour: crosshair, sleeve, panel, and the sign at the foot of his target.
    private static readonly Color[] colors = ["#1B6FB5", "#BF4517"];

    private static readonly Lazy<Mesh> board = new(Board);

    public static void AddTo(Stage stage)
    {
        foreach (var name in (string[])["GameDouble", "InfraredGameDouble"])
            stage.Scenes.Add(name, Build, static () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(RangeScene.Prepare)));
    }

    private static void Build()
    {
        // What was played before has rules and guides of its own.
        GameMgr.gameType = GameTypes.FreePractice;
        RangePlace.Scenery.Build("Range");
        GameController? match = null;
        var manager = new GameMgr { CreateMode = (_, _) => match, IsRecorded = false };
        match = new GameController(manager);
        Marksman[] archers = [Lane(match, 0), Lane(match, 1)];
        ShotBounds.Build();
        _ = Crowd.Build();
        _ = new GameObject("Canvas", new RectTransform())
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = OrderBelowViews }, new CanvasScaler()],
            Children = [.. archers.Select(ArcherCanvas.SignsOf)],
        };
        _ = new GameObject("GameMgr") { With = [manager, new GameSceneManager(), new Halves(), Soundscapes.Meadow()] };
    }

    private static Marksman Lane(GameController match, int player)
    {
        var x = (player * 2 - 1) * LaneMeters;
        var archer = ArcherRig.Build(new ArcherPlace
        {
            FieldOfViewDegrees = RangeScene.FieldOfViewDegrees, RaiseSpeed = RangeScene.RaiseSpeed, At = new(x, 0, 0),
            Viewport = new(player / 2f, 0, 0.5f, 1), Follow = static camera => new ArrowCameraTemplate1(camera),
            CrossHair = colors[player], Sleeve = colors[player],
        }, PlayerAim.Of(player));
        var target = RangeTarget.Build(x);
        target.cameraForTargetView.IsSwitchedOn = false;
        Sign(target, colors[player]);
        match.Add(archer, target);
        return archer;
    }

    private static void Sign(TargetBody target, Color color)
    {
        var renderer = new MeshRenderer(board.Value, Surfaces.Solid());
        renderer.Material.Set(Material.ColorName, color);
        var sign = new GameObject("Sign") { With = [renderer] };
        sign.Transform.SetParent(target.Transform, keepWorldPose: false);
        sign.Transform.LocalPosition = new(0, -TargetStand.GoldHeight, -0.5f);
    }

    private static Mesh Board()
    {
        var mesh = new MeshBuilder();
        mesh.Box(new(0, 0.2f, 0), new(1.1f, 0.34f, 0.05f), "#FFFFFF");
        return mesh.ToMesh();
    }

    /// <summary>Whoever wants to centre his aim is asked in his half, and the other one plays on.</summary>
    private sealed class Halves : Component, IAimCentre
    {
        bool IAimCentre.AskToAim()
        {
            AutoResetView.AskOnHalf(PlayerAim.First);
            return true;
        }

        bool IAimCentre.Centre() => false;

        protected override void OnCreated()
        {
            AimHandler.ins?.Centres.Add(this);
            PlayerAim.Second.KeyPressed += AskSecond;
        }

        protected override void OnStarted() => SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);

        protected override void OnDestroyed()
        {
            PlayerAim.Second.KeyPressed -= AskSecond;
            InfraredDemo.ins?.SetSinglePoint(true, ScreenPointType.None);
        }

        private static void AskSecond() => AutoResetView.AskOnHalf(PlayerAim.Second);
    }
}
