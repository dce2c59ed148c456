/*
 * Registers the three hunts and builds their common scene, in which the game type decides on
 * season, light, sound and rules. AddTo hands the stage a Prepare, which models what is needed,
 * and a Build, which puts it together. Build sets up the GameMgr with its helpers first, then the
 * animals, the archer, the surroundings and the canvas. Later steps use earlier results: the
 * surroundings need the archer's lens, and the mist switch needs both canvas and surroundings.
 */
using System.Numerics;
using AdaptUI;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>The scene "GameChallenge": a hunter at the edge of a wood, and the animals before him.</summary>
public static class HuntScene
{
    private const string Scene = "GameChallenge";

    // Animals are small and far away.
    private const float FieldOfViewDegrees = 25, TabletFieldOfViewDegrees = 40;

    /// <summary>
    /// YejiHuntGameMode reads this back from the local position of "FlyPlane" as the height for its
    /// birds.
    /// </summary>
    private const float FlyPlaneMeters = 5;

    private const int BankCount = 26;
    private const float BankMeters = 15;

    /// <summary>
    /// All three cards name the same scene, so only the game type tells the hunts apart once it is
    /// built.
    /// </summary>
    private static readonly GameCard rabbits = new()
    {
        Number = GameTypes.RabbitHunt, ForTwo = GameTypes.RabbitHuntLocalPK, Online = GameTypes.RabbitHuntOnlinePK,
        Scene = Scene, Name = "兔子关卡", Text = "HareHunt", Picture = "rabbit_level", HasLevels = true,
        Invitation = "tip_pk_gametype_2", Voice = static audio => audio.PlayGoHareHunt(),
    };

    private static readonly GameCard pheasants = new()
    {
        Number = GameTypes.PheasantHunt, ForTwo = GameTypes.PheasantHuntLocalPK, Online = GameTypes.PheasantHuntOnlinePK,
        Scene = Scene, Name = "野鸡关卡", Text = "PheasuntHunt", Picture = "hunt_level", HasLevels = true,
        Invitation = "tip_pk_gametype_3", Voice = static audio => audio.PlayGoPheasuntHunt(),
    };

    private static readonly GameCard wolves = new()
    {
        Number = GameTypes.WolfHunt, ForTwo = GameTypes.WolfHuntLocalPK, Online = GameTypes.WolfHuntOnlinePK,
        Scene = Scene, Name = "野狼关卡", Text = "WolfHunt", Picture = "wolf_level", HasLevels = true,
        Invitation = "tip_pk_gametype_4", Voice = static audio => audio.PlayGoWolfHunt(),
    };

    /// <param name="createMode">the rules of a game type; null: none is played here</param>
    public static void AddTo(Stage stage, Func<GameMgr, int, GameMode?> createMode)
    {
        foreach (var card in (GameCard[])[rabbits, pheasants, wolves]) GameCards.Add(card);
        stage.Scenes.Add(Scene, () => Build(createMode), Prepare);
        // The same hunt, but with the wolves' spots laid out anew and drawn.
        stage.Scenes.Add("WolfSpots", () => Build(createMode, showsSpots: true), Prepare);
    }

    /// <summary>
    /// The parts are modelled side by side, and the task ends with the slowest. The game type is
    /// read here and again in Build, so it must be set before and stay the same; otherwise Build
    /// would ask for a place that wasn't prepared.
    /// </summary>
    private static Task Prepare() => Task.WhenAll(
        HuntPlace.Of(GameMgr.gameType).Prepare(), Task.Run(ArcherRig.Prepare), Task.Run(Content.Models.Animals.Prepare));

    /// <param name="showsSpots">where wolves may stand: for whoever changes the wood</param>
    private static void Build(Func<GameMgr, int, GameMode?> createMode, bool showsSpots = false)
    {
        var place = HuntPlace.Of(GameMgr.gameType);
        var ground = HuntGround.Build();
        var flyPlane = new Ground();
        // The modes find these children below the GameMgr by name ("FlyPlane", "WolfActGrid",
        // "ScreenInjured") or by type (TreeAreaRecorder). Renaming one or moving it elsewhere
        // breaks the hunt that looks for it.
        _ = new GameObject("GameMgr")
        {
            At = MeadowPlace.Hunter,
            With = [new GameMgr { CreateMode = createMode }, new GameSceneManager(), place.Sound()],
            Children =
            [
                new GameObject("FlyPlane") { At = new(0, FlyPlaneMeters, 0), With = [flyPlane] },
                place.Perches(), HuntGround.Boulder(), WolfGround.Build(showsSpots), Injured(),
            ],
        };
        // All three bodies are built whatever is hunted. Rabbits and wolves share the walking
        // ground, pheasants get the plane above it.
        _ = new GameObject("Animals")
        {
            At = MeadowPlace.Hunter, Children = [RabbitBody.Build(ground), YejiBody.Build(flyPlane), WolfBody.Build(ground)],
        };
        var isTablet = DeviceTypeHelper.DetectDeviceType() == DeviceTypeHelper.DeviceType.iPad;
        var archer = ArcherRig.Build(new ArcherPlace
        {
            FieldOfViewDegrees = isTablet ? TabletFieldOfViewDegrees : FieldOfViewDegrees, At = MeadowPlace.Hunter,
            TakesLensOfSettings = true,
            Soil = place.Soil, Follow = Follow,
        });
        ChallengeTargetForResetView.Hang();
        var environment = BuildElements(place, archer.Eye.Lens);
        var canvas = ArcherCanvas.Build(archer, []);
        var mist = new ToolSwitch { Name = "Fog", Icon = Icons.Mist, IsOn = true };
        canvas.GetBelow<GameAssistUI>()?.Offer(mist);
        // The switch is made as on, but FogCameraToggle sets it to the remembered choice when it
        // starts.
        mist.GameObject.Add(new FogCameraToggle { dayToNight = environment, toggle = mist });
    }

    /// <summary>Behind the arrow, in the same air.</summary>
    private static ArrowCameraTemplate3 Follow(ArrowCamera camera)
    {
        // Without an archer there is no eye to copy from, and the camera keeps the air it has.
        if (camera.Archer is { } archer)
            camera.GameObject.Add(new CameraCopyer { src = archer.Eye.GameObject, dest1 = camera.GameObject });
        // Wolves don't wait until a shot was looked at.
        return new ArrowCameraTemplate3(camera) { quicklyNextShoot = ChallengeGameMode.IsChallengeWolf() };
    }

    private static DayToNight BuildElements(HuntPlace place, Camera eye)
    {
        // DayToNight picks between these two by name and looks for "NightElements/Cloud", so the
        // names must agree with those it uses. The banks of mist are built by day too, but stay
        // hidden with the night.
        GameObject day = new("DayElements"), night = new("NightElements") { Children = [new GameObject("Cloud"), Banks()] };
        // The meadow must hang below the half that DayToNight leaves switched on; below the other
        // it would vanish with it.
        place.Build().Transform.SetParent((ChallengeGameMode.IsChallengeWolf() ? night : day).Transform);
        // The eye has to be first, since its mist is copied to the others. The list must be able
        // to grow: DayToNight adds the fixed bow camera, if there is one, when it starts.
        var environment = new DayToNight { cameras = [eye] };
        _ = new GameObject("Environment") { With = [environment], Children = [day, night] };
        return environment;
    }

    /// <summary>Mist that lies over the snow all round the hunter.</summary>
    private static GameObject Banks() => new("Mist")
    {
        At = MeadowPlace.Hunter, With = [new FogDoTween()],
        Children = [.. Enumerable.Range(0, BankCount).Select(static number => Bank(number))],
    };

    private static GameObject Bank(int number)
    {
        // 26 banks share the circle, about 13.8 degrees apart: number 0 lies straight ahead at 15
        // m, number 1 beside it at 22 m.
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / BankCount);
        // Every other one lies farther away.
        var meters = BankMeters + number % 2 * 7;
        return new GameObject("Bank")
        {
            At = new(sin * meters, 1.2f, cos * meters),
            With = [new Glint { SizeMeters = 1.9f, Color = new Color(0.72f, 0.82f, 1, 0.3f) }],
        };
    }

    /// <summary>The edges of the picture, where a bite is felt.</summary>
    private static GameObject Injured() => new("ScreenInjured", RectTransform.Filling())
    {
        IsSwitchedOn = false,
        With =
        [
            new Canvas { SortOrder = -20 },
            new Image { Sprite = Stage.Current.Resources.Sprite("art/injured"), Color = "#FF4B4B", IsHitTarget = false },
        ],
    };
}
