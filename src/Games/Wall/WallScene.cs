using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using static Fletchwise.Content.Places.CanyonPlace;

namespace Fletchwise.Games.Wall;

/// <summary>The scenes "WildAttack" and "WildAttackDouble": a wall across a canyon, defended by one or by two.</summary>
public static class WallScene
{
    private const float FieldOfViewDegrees = 60, PitchDegrees = 5;

    // The aim is limited round this direction, and that works between 180 and 360 degrees only.
    private const float Yaw = 270;

    private const float HareSize = 6, HareRange = 9;

    // Beside the ways of the monsters.
    private static readonly Vector3[] hares = [At(-39, 0, 52), At(42, 0, 50), At(-14, 0, 92)];

    private static readonly Lazy<Mesh> wall = new(() => Battlement.Build(64, WallHeight).ToMesh());

    internal static GameCard Card { get; } = new()
    {
        Number = GameTypes.WaveDefence, TwoBows = new TwoBows("WildAttackDouble", "mode_two-at-wall") { NeedsNoAccount = true },
        Scene = "WildAttack", Name = "荒野射击", Text = "LevelWildAttack", Picture = "wild_level",
    };

    public static void AddTo(Stage stage)
    {
        GameCards.Add(Card);
        MonsterBodies.AddTo(stage.Templates);
        PropTemplates.AddTo(stage.Templates);
        ArrowTemplate.AddTo(stage.Templates);
        FloatingTexts.AddTo(stage.Templates);
        stage.Scenes.Add("WildAttack", () => Build(GameTypeEnum.SinglePlayer), Prepare);
        stage.Scenes.Add("WildAttackDouble", () => Build(GameTypeEnum.LocalTwoPlayer), Prepare);
        stage.Scenes.Add(WayPointEditor.Scene, BuildWays, () => CanyonPlace.Scenery.Ready);
    }

    private static Task Prepare() => Task.WhenAll(CanyonPlace.Scenery.Ready, Task.Run(static () =>
    {
        BowTemplate.Prepare();
        MonsterBodies.Prepare();
        PropTemplates.Prepare();
        ArrowTemplate.Prepare();
        _ = (wall.Value, Animals.Rabbit());
    }));

    private static void BuildWays()
    {
        AddField();
        _ = AddEye(new WayPointEditor());
    }

    private static void AddField()
    {
        CanyonPlace.Scenery.Build("Canyon");
        AddGround();
    }

    private static Camera AddEye(Component with)
    {
        var eye = new Camera { FieldOfViewDegrees = FieldOfViewDegrees };
        _ = new GameObject("Main Camera")
        {
            Tag = Camera.MainTag, At = new(0, EyeHeight, 0), Turned = new(PitchDegrees, Yaw, 0), With = [eye, with],
        };
        return eye;
    }

    private static void Build(GameTypeEnum type)
    {
        AddField();
        AddJumpPoints();
        foreach (var place in hares) AddHare(place);
        var isForTwo = type == GameTypeEnum.LocalTwoPlayer;
        var eye = AddEye(new Music("Music/arcade"));
        if (!isForTwo)
            _ = new GameObject("CameraToLook")
            {
                With = [new CameraToLook { onlyParseRotation = true, TurnFor = TurnOfControllerFor }],
            };

        var field = Battleground(eye, isForTwo);
        _ = new GameObject("GameEnter")
        {
            With = [field, new GameEnter { initGameType = type, Field = field }, new ArclumeController()],
        };
    }

    private static Battlefield Battleground(Camera eye, bool isForTwo)
    {
        var wallShow = new WallShow();
        _ = new GameObject("Wall")
        {
            At = At(0, 0, WallAhead), Turned = new(0, Yaw, 0),
            With = [new MeshRenderer(wall.Value, Surfaces.Solid(0.5f, 0.3f)), wallShow],
        };
        var effects = WallEffects.Build();
        return new Battlefield
        {
            Eye = eye, Wall = wallShow,
            Players = isForTwo
                ?
                [
                    Player("", PlayerTypeEnum.First, -0.35f, "#7CCBFF", new(0.4f, 0.95f, 2.8f)),
                    Player("_2P", PlayerTypeEnum.Second, 0.35f, "#FF9A4D", new(1.7f, 1.15f, 0.7f)),
                ]
                : [Player("", PlayerTypeEnum.First, 0, "#FFFFFFE0", Color.White)],
            GameOver = new GameObject("GameOver") { At = At(-9, 22, -10), Turned = new(17, 281, 0) }.Transform,
            FinalPos = new GameObject("finalPos") { At = At(0, 0, WallAhead), Children = [effects] }.Transform,
            HpBarRoot = new GameObject("HpBarRoot") { At = At(0, WallHeight - 4, WallAhead + 4) }.Transform,
            BarrelTrans = PropTemplates.BuildField().Transform,
            EnemyPool = new GameObject("EnemyPool").Transform,
            BalloonPool = new GameObject("BalloonPool").Transform,
            Process = new GameObject("ProcessAudioSource").Add(new SoundSource()),
            AddHpEffect = effects.NeedChild("addhp").Transform, FailEffect = effects.NeedChild("fail").Transform,
            VictoryEffect = effects.NeedChild("victory").Transform, SnowEffect = effects.NeedChild("snow").Transform,
        };
    }

    /// <param name="aside">two bows stand side by side</param>
    /// <param name="colour">of the ring where the arrow will go</param>
    /// <param name="dye">of the sleeve</param>
    private static (Transform CrossHair, Bow Bow) Player(
        string ending, PlayerTypeEnum player, float aside, Color colour, Color dye)
    {
        var bow = BowTemplate.Build("Bow" + ending, player, aside, dye);
        var crossHair = new GameObject("CrossHairTrans" + ending);
        _ = new GameObject("Player" + ending)
        {
            At = new(0, EyeHeight, 0), Turned = new(0, Yaw, 0),
            Children = [crossHair, bow.GameObject],
        };
        _ = new GameObject("AimMark" + ending)
        {
            With = [new AimMark { CrossHair = crossHair.Transform, Bow = bow, Color = colour }],
        };
        return (crossHair.Transform, bow);
    }

    private static Vector2 TurnOfControllerFor(Vector3 way)
    {
        var euler = Rotation.Look(way).ToEuler();
        return new Vector2(Rotation.Signed(euler.Y - Yaw), Rotation.Signed(euler.X)) / AimLimits.Gain;
    }

    private static void AddHare(Vector3 place)
    {
        var hare = new Animal { targetRange = HareRange };
        var body = Animals.Rabbit();
        body.CastsShadow = false;
        _ = new GameObject("Animal") { At = place, Scaled = new(HareSize), With = [body, hare.Anim, hare] };
    }

    private static void AddGround()
    {
        _ = new GameObject("Plane")
        {
            Layer = GameLayers.Plane, At = new(-60, -5, 0), With = [new BoxCollider { Size = new(400, 10, 400) }],
        };
        foreach (var (top, width) in Ledges)
            _ = new GameObject("Ledge")
            {
                Layer = GameLayers.Plane, At = top - new Vector3(0, top.Y / 2, 0),
                With = [new BoxCollider { Size = new(width, top.Y, width) }],
            };
    }

    private static void AddJumpPoints()
    {
        for (var i = 0; i < Jumps.Count; i++)
        {
            Place(i + 1, 1, Jumps[i].From);
            Place(i + 1, 2, Jumps[i].To);
        }

        static void Place(int number, int end, Vector3 at) => _ = new GameObject($"jumpPoint_{number}_{end}")
        {
            Layer = GameLayers.WayPoint, At = at, With = [new SphereCollider { Radius = 1.6f, IsTrigger = true }],
        };
    }
}
