/*
 * Registers the scene "Game" with the stage and builds its objects. AddTo hands over Build along
 * with a task that waits for the scenery and for Prepare, which makes the meshes on a pool thread.
 * Build then puts the pieces together in an order set by what they need from each other: the
 * target comes before the canvas made from its TargetBody, and the magazine comes before the board
 * that keeps a reference to it. Target, Bow and Scope return objects for Build to hang into the
 * scene, while AddBounds and AddBoard create theirs directly.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Animation;
using Fletchwise.Game.App.Playing;
using Fletchwise.Game.App.Selection;
using Fletchwise.Game.Device.Shooting;
using Fletchwise.Game.Games.Archery.Cameras;
using Fletchwise.Game.Games.Archery.Modes;
using Fletchwise.Game.Games.Archery.Shooting;
using Fletchwise.Game.Games.Archery.Targets;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Billboard = Fletchwise.Game.Games.Archery.Aiming.Billboard;
using PointSignLastHit = Fletchwise.Game.Games.Archery.Aiming.PointSignLastHit;

namespace Fletchwise.Game.Games.Archery.Range;

/// <summary>The scene "Game": an archer, a lawn, and one target.</summary>
public static class RangeScene
{
    /// <summary>The layer of what hangs before the archer's eye.</summary>
    public const int OnlyForArcher = Layers.NoRays;

    /// <summary>
    /// Both camera objects stand at this height and Bow subtracts it again, so the bow's root is on
    /// the ground only while they share the value.
    /// </summary>
    private const float EyeHeight = 1.692f;
    private const float FieldOfViewDegrees = 55;

    // Within an aim's reach of 100 m in every direction, so that no arrow is waited for in vain.
    private const float CatcherEnd = 85, CatcherHalfWidth = 40, CatcherHeight = 30;

    /// <summary>
    /// Each mesh is made once, on the first read of Value, and concurrent readers get the same one.
    /// If a factory throws, later reads throw the same exception again.
    /// </summary>
    private static readonly Lazy<Mesh> stand = new(() => TargetStand.Build(10).ToMesh());
    /// <summary>
    /// Serves only as the collider's mesh in Target, so 0.70 is how far from the middle the body
    /// can be hit; no renderer draws it.
    /// </summary>
    private static readonly Lazy<Mesh> disc = new(() => Ring(0, 0.70f, "#FFFFFF"));
    private static readonly Lazy<Mesh> aimedPoint = new(() => Ring(0.028f, 0.036f, "#FF3B30"));
    private static readonly Lazy<Mesh> lastHit = new(() => Ring(0.045f, 0.056f, "#FFFFFF"));
    private static readonly Lazy<Mesh> scope = new(() => ScopeTube.Build().ToMesh());
    private static readonly Lazy<Mesh> board = new(() => SpeedBoard.Build(new(3.7f, 0.62f), 2.07f).ToMesh());

    /// <summary>
    /// Prepare goes through Task.Run, so nothing it calls may rely on running on the thread that
    /// builds the scene.
    /// </summary>
    public static void AddTo(Stage stage)
    {
        RangeCanvas.AddTo(stage.Templates);
        stage.Scenes.Add("Game", Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(Prepare)));
    }

    private static void Prepare()
    {
        HeldBow.Prepare();
        ArrowTemplates.Prepare();
        // Reading Value is what runs the factories. A mesh left out here would still work, but
        // would be made in the middle of Build.
        _ = (stand.Value, disc.Value, aimedPoint.Value, lastHit.Value, scope.Value, board.Value);
    }

    private static void Build()
    {
        RangePlace.Scenery.Build("Range");
        _ = new GameObject("GameMgr") { With = [new GameMgr { CreateMode = RangeModes.Create }, new GameSceneManager(), Soundscapes.Meadow()] };
        _ = new GameObject("CameraToLook")
        {
            At = new(0, EyeHeight, 0),
            With = [new CameraToLook()],
            Children = [new GameObject("Point") { At = new(0, 0, 10) }],
        };
        _ = new GameObject("BowCamera")
        {
            Tag = Camera.MainTag,
            At = new(0, EyeHeight, 0),
            With = [new Camera { FieldOfViewDegrees = FieldOfViewDegrees }, new BowCamera()],
            Children = [Bow(), Scope()],
        };

        // Made first because two later steps need it: GameArea takes it as a child, and
        // RangeCanvas.Build asks for its TargetBody.
        var target = Target();
        // Its x axis points back to the archer: the target's place on it is its distance from the middle.
        _ = new GameObject("GameArea")
        {
            At = new(0, 0, 30),
            Turned = new(0, 90, 0),
            Children = [new GameObject("TargetObject") { Children = [target] }],
        };
        AddBounds();
        // Only the gun has a magazine. In other modes it stays null, the billboard gets null and
        // Raise is skipped. Raise has to wait until the canvas exists, as it hangs the magazine
        // there.
        var magazine = GlobalData.MyDeviceMode == DeviceMode.Gun ? new BulletManager { Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 140)) } : null;
        AddBoard(magazine);
        _ = new GameObject("PointSignLastHit") { With = [new MeshRenderer(lastHit.Value, Surfaces.Solid()) { CastsShadow = false }, new PointSignLastHit()] };
        var canvas = RangeCanvas.Build(target.Need<TargetBody>());
        magazine?.Raise(canvas.Transform, new Surround(Theme.Night));
    }

    /// <summary>Hangs from the eye, with its root on the ground.</summary>
    private static GameObject Bow()
    {
        // The camera is at eye height, so -EyeHeight brings the root down to 0: 1.692 - 1.692.
        var rest = new Vector3(0.0865f, -EyeHeight, -0.1f);
        // The loop below reaches only the parts that exist by then; whatever is attached to the
        // bow later keeps its own layer.
        var held = HeldBow.Build();
        // Cameras that ride with an arrow would see an arm without an archer.
        foreach (var part in held.Transform.Tree()) part.Layer = OnlyForArcher;
        // Each player sits on the same object as the MotionPlayer with its motions, and ArmBow
        // receives both, so it can drive arm and bow separately.
        AnimationPlayer arm = new(), bow = new();
        held.Add(new MotionPlayer { Motions = HeldBowMotions.OfBow() });
        held.Add(bow);
        return new GameObject("ArmBow")
        {
            At = rest,
            With = [new ArmBow { AP_arm = arm, AP_bow = bow, arrow = ArrowTemplates.Arrow, bullet = ArrowTemplates.Bullet }],
            Children =
            [
                new GameObject("Eye")
                {
                    // Takes rest back, so the arm is at the camera's own origin although its root
                    // is on the ground.
                    At = -rest,
                    Children = [new GameObject("Arm") { With = [new MotionPlayer { Motions = HeldBowMotions.OfArm() }, arm], Children = [held] }],
                },
            ],
        };
    }

    /// <summary>Its size, which opens and closes it, follows the lens: the narrower that is, the smaller the tube before it.</summary>
    private static GameObject Scope()
    {
        // At the largest size, 150, the lens shows 30 degrees.
        const float distance = 0.5f, shareOfHeight = 0.94f;
        // Half of 30 degrees is PI / 12. At distance 0.5 the view then reaches 0.5 * tan(15°) =
        // 0.134 from its middle, and 94 percent of that is 0.126. Dividing by 150 lets the
        // parent's scale of 150 give just this size.
        var size = shareOfHeight * distance * MathF.Tan(MathF.PI / 12) / 150;
        // Starts at scale zero, so the tube stays invisible until the scale is raised.
        return new GameObject("Scope")
        {
            At = new(0, 0, distance),
            Scaled = Vector3.Zero,
            Children = [new GameObject("Tube") { Scaled = new(size), Layer = OnlyForArcher, With = [new MeshRenderer(scope.Value, Surfaces.Solid()) { CastsShadow = false }] }],
        };
    }

    private static GameObject Target()
    {
        // The parent is GoldHeight above the ground, so the same amount downwards sets the foot of
        // the stand on it.
        var easel = new GameObject("Stand")
        {
            At = new(0, -TargetStand.GoldHeight, 0),
            With = [new MeshRenderer(stand.Value, Surfaces.Solid(2, 0.08f))],
        };
        // As a child of the target it keeps its distance of 3 from the face wherever the target is
        // moved. The mask clears the single bit of OnlyForArcher, which keeps bow and scope tube
        // out of the close-up; that constant must therefore be a layer's index, not a mask.
        var closeUp = new GameObject("CameraForTargetView")
        {
            At = new(0, 0, -3),
            With = [new Camera { FieldOfViewDegrees = 26, Depth = 1, Far = 12, LayerMask = ~(1 << OnlyForArcher) }],
        };
        // The turn of -90 cancels the 90 of GameArea, so the disc, which is built facing -Z, looks
        // at the archer.
        return new GameObject("TargetBody")
        {
            At = new(0, TargetStand.GoldHeight, 0),
            Turned = new(0, -90, 0),
            Layer = Layers.Target,
            With = [new MeshCollider { Mesh = disc.Value }, new TargetBody { cameraForTargetView = closeUp, Stand = easel.Transform }],
            Children =
            [
                easel, closeUp,
                new GameObject("CenterPoint"),
                new GameObject("SidePoint") { At = new(TargetStand.FaceRadius, 0, 0) },
                new GameObject("TopPoint") { At = new(0, 1.05f, 0) },
                new GameObject("RedCircle") { IsSwitchedOn = false, With = [new MeshRenderer(aimedPoint.Value, Surfaces.Solid()) { CastsShadow = false }] },
            ],
        };
    }

    /// <summary>
    /// The catchers close the range behind, at both sides and above, but not at the archer's back.
    /// Their farthest corner is sqrt(85² + 40² + 30²) = 98.6 m from the origin, just inside the 100
    /// m, so enlarging one dimension means checking this sum again.
    /// </summary>
    private static void AddBounds()
    {
        // With its middle at -0.5 and a height of 1, its upper face is at 0. It gets no
        // TargetOutBound, unlike the catchers.
        Wall("Ground", new(0, -0.5f, 40), new(200, 1, 200));
        foreach (var catcher in (GameObject[])
        [
            Wall("Catcher", new(0, CatcherHeight / 2, CatcherEnd), new(CatcherHalfWidth * 2, CatcherHeight, 1)),
            Wall("Catcher", new(-CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(0, CatcherHeight, CatcherEnd / 2), new(CatcherHalfWidth * 2, 1, CatcherEnd)),
        ])
            catcher.Add(new TargetOutBound());
    }

    /// <summary>
    /// The position is the middle of the box, hence the halved heights and lengths of the callers.
    /// There is only a collider, so nothing is drawn.
    /// </summary>
    private static GameObject Wall(string name, Vector3 at, Vector3 size) => new(name) { At = at, With = [new BoxCollider { Size = size }] };

    private static void AddBoard(BulletManager? magazine)
    {
        // The same two texts go into the sheets, which show them, and into Billboard, which writes
        // them.
        TextGraphic label = Writing("#FFFFFF"), speed = Writing("#FFC42E");
        var sheet = new GameObject("Canvas", new RectTransform { SizeDelta = new(4) })
        {
            With = [new Canvas { Kind = CanvasKind.World, WorldPixelsPerUnit = 16, TakesHits = false }],
            Children = [Sheet("SpeedLabel", label, 40), Sheet("SpeedText", speed, 20)],
        };
        _ = new GameObject("Billboard")
        {
            At = new(4.7f, 0, 10),
            Turned = new(0, 20, 0),
            Children =
            [
                new GameObject("Board") { With = [new MeshRenderer(board.Value, Surfaces.Solid(2, 0.05f)) { IsStill = true }] },
                // Its texts are tall and narrow, made for a broad board.
                new GameObject("Texts") { Scaled = new(1.2f, 0.7f, 1), Children = [sheet], With = [new Billboard { speedLabel = label, speedText = speed, canvasBB = sheet, bulletManager = magazine }] },
            ],
        };

        static Text Writing(Color color) => new() { FontSize = 4, Weight = 800, Color = color, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false };

        // This uneven scale and the one of "Texts" even out: 0.05 * 1.2 and 0.0857 * 0.7 are both
        // about 0.06, so the letters are not distorted. Change one only together with the other.
        static GameObject Sheet(string name, TextGraphic text, float width) => new(name, new RectTransform { SizeDelta = new(width, 5), LocalScale = new(0.05f, 0.0857f, 1) }) { With = [text] };
    }

    /// <summary>
    /// An inner radius of 0 gives a full disc. The face looks along -Z, towards an archer who looks
    /// along +Z.
    /// </summary>
    private static Mesh Ring(float inner, float outer, Tint color)
    {
        var mesh = new MeshBuilder { Glow = 0.1f };
        mesh.Ring(default, -Vector3.UnitZ, Vector3.UnitX, inner, outer, 40, color);
        return mesh.ToMesh();
    }
}
