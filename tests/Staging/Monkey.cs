using System.Globalization;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Views;
using MouseButton = Fletchwise.Engine.Input.MouseButton;

namespace Fletchwise.Staging;

/// <summary>Plays without sense, as one seed will have it, and tells what no player should ever see.</summary>
public sealed class Monkey
{
    private const float Frame = 1 / 60f;
    private const float LongestWaitSeconds = 90;
    private const int LastDeeds = 12;

    private static readonly (string Scene, int GameType)[] games =
    [
        ("Game", 0), ("Game", 1), ("Game", 2), ("WildAttack", 14), ("WildAttackDouble", 14), ("GameDouble", 0),
        ("InfraredGameDouble", 0),
        ("DuckHunter", 13),
        ("GameChallenge", 3), ("GameChallenge", 4), ("GameChallenge", 5),
        ("GameChallenge", 6), ("GameChallenge", 7), ("GameChallenge", 8),
        ("FruitMaster", 15), ("Hyperspace01", 16), ("Hyperspace02", 16), ("Hyperspace03", 16),
        ("ShotSimulatorScene", 17),
    ];

    private static readonly string[] waysOn = ["Next", "Item10", "Level1"];

    private static readonly float[] frames = [1 / 240f, Frame, Frame, Frame, 1 / 30f, 0.1f, 0.5f];

    private static readonly float[] spreads = [0.2f, 1, 8, 40];

    private static readonly (int Width, int Height)[] windows =
        [(320, 240), (640, 360), (800, 600), (1024, 768), (1280, 720), (1080, 1920), (1920, 1080), (3840, 1080), (3840, 2160)];

    private static readonly string[] keys = ["Left", "Right", "Up", "Down", "Return", "F", "R", "C", "T", "H", "Tab"];

    private static readonly string[] waysBack = ["Escape", "Space"];

    // The back key holds a drill, and lets it go on: out of it leads a button.
    private static readonly string[] waysOut = ["lab_to-drills"];

    private static readonly string[] controllerEvents =
    [
        "button short", "button long", "magazine out", "magazine in", "chamber loaded", "chamber empty",
        "link pull", "link restore", "link restore", "link restore",
    ];

    private readonly GameStage game;
    private readonly string? favourite;
    private readonly Func<Dice, string>? pastime;
    private readonly Dice dice;
    private readonly List<string> script = [];
    private readonly Inspector inspector;

    /// <param name="favourite">the beginning of the scene that it always goes to; null: it likes them all</param>
    /// <param name="pastime">done now and then in place of games, and tells what it was; null: it plays</param>
    public Monkey(GameStage game, int seed, string? favourite = null, Func<Dice, string>? pastime = null)
    {
        (this.favourite, this.pastime) = (favourite, pastime);
        (this.game, dice) = (game, new Dice(seed));
        inspector = new Inspector(Stage, () => string.Join(" | ", script.TakeLast(LastDeeds)));
    }

    /// <summary>What it did, for whoever wants to see the same in a window.</summary>
    public IReadOnlyList<string> Script => script;

    public IReadOnlyList<string> Faults => inspector.Faults;

    private Stage Stage => game.Stage;

    public void Play(float seconds)
    {
        if (pastime is null && (dice.Whole(0, 3) > 0 || favourite is not null)) LoadAny();
        for (var end = Stage.Clock.RealSeconds + seconds; Stage.Clock.RealSeconds < end;)
        {
            if (dice.Whole(0, 3) == 0) Change();
            if (pastime is not null) script.Add("# " + pastime(dice));
            // Whoever only pokes at buttons never sees the end of a game.
            var isArcher = dice.Whole(0, 3) > 0;
            for (var deeds = dice.Whole(1, 30); deeds > 0; deeds--)
            {
                if (isArcher && dice.Whole(0, 8) > 0) Shoot();
                else Act();
                Wait(dice.Real(0, 0.8f) * dice.Real(), dice.Pick(frames));
            }

            // What has just come into sight takes no press for a moment.
            Wait(1);
            if (Stage.FindAll<Box>().Any(static box => box.GameObject.Name == nameof(Threshold))) Wait(1);
            inspector.Look();
        }
    }

    /// <summary>
    /// After all that nonsense, whoever plays with sense must still get an arrow off, or see how the game ended.
    /// </summary>
    public void PlayOn()
    {
        Do("link restore");
        var isReloaded = false;
        for (var end = Stage.Clock.RealSeconds + LongestWaitSeconds; Stage.Clock.RealSeconds < end; Wait(1))
        {
            // Whoever was away for long links the controller anew. It may have chosen a model that isn't here, and has no mouse.
            if (BluetoothAim.ins is { status: BluetoothStatusEnum.Connect } radio)
            {
                DevicesHolder.ins?.SwitchDeviceByType((int)DeviceNames.TypeOf(game.Controller.Name));
                radio.DoConnect();
            }

            if (GameMgr.ins is not { gameOver: false }) return;
            if (Stage.Find<GameResultView>() is not null || Stage.Find<GameSettleView>() is not null) return;
            // Nobody hears of a magazine before the link stands.
            if (!isReloaded && BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess })
            {
                Do("magazine out");
                Do("magazine in");
                isReloaded = true;
            }

            if (FindAny(waysOn) is { } wayOn) Click(wayOn);
            else if (ArmBow.ins is { } bow && bow.IsCanShoot() && !bow.banShoot)
            {
                // Somebody had wanted to shoot at buttons.
                if (SB_EventSystem.ins is { simulateMouseIsAwaked: true }) Do("button long");
                var before = inspector.Arrows;
                Do("aim 0 0");
                Wait(1.5f);
                Do("shoot");
                Wait(0.5f);
                if (inspector.Arrows > before) return;
            }
        }

        inspector.Tell($"No arrow flies any more in game {GameMgr.gameType}");
    }

    /// <summary>There has to be a way from everywhere, and nothing may be left behind.</summary>
    public Census GoHome()
    {
        Do("link restore");
        for (var tries = 0; tries < 10 && !(tries > 1 && game.SceneName == "Home"); tries++)
        {
            if (FindAny(waysOut) is { } wayOut) Click(wayOut);
            else Do("key Escape");
            Wait(2);
        }

        if (game.SceneName != "Home") inspector.Tell($"No way leads home from '{game.SceneName}'");
        Stage.Screen.Resize(1280, 720);
        Do("move 5 5");
        Wait(10);
        if (Stage.Clock.Scale != 1) inspector.Tell($"At home the time runs at {Stage.Clock.Scale}");
        inspector.Look();
        return Census.Of(Stage);
    }

    private void LoadAny()
    {
        var (scene, gameType) = dice.Pick(Array.FindAll(games, game => game.Scene.StartsWith(favourite ?? "")));
        script.Add($"# {scene} {gameType}");
        game.Load(scene, gameType);
    }

    private void Act()
    {
        switch (dice.Whole(0, 100))
        {
            case 0: Do($"key {dice.Pick(waysBack)}"); break;
            case < 40: Click(); break;
            case < 65: Shoot(); break;
            case < 72: Drag(); break;
            case < 80: Do($"move {AnyPlace()}"); break;
            case < 88: Do($"key {dice.Pick(keys)}"); break;
            case < 95: Do(dice.Pick(controllerEvents)); break;
            case 95: Do("type 木x"); break;
            case 96: Mash(); break;
            default: Change(); break;
        }
    }

    /// <summary>Another window and another language.</summary>
    private void Change()
    {
        var (width, height) = dice.Pick(windows);
        Stage.Screen.Resize(width, height);
        var language = (LanguageEnum)dice.Whole(0, 3);
        LanguageSwitch.To(language);
        script.Add($"# {width} x {height}, {language}");
    }

    private void Click()
    {
        var controls = Stage.FindAll<Selectable>().FindAll(static control => control.IsUsable);
        if (controls.Count > 0) Click(dice.Pick(controls));
    }

    /// <returns>null: none of them can be pressed now</returns>
    private Selectable? FindAny(string[] names)
        => Stage.FindAll<Selectable>().Find(control => control.IsUsable && names.Contains(control.Name));

    private void Click(Selectable control)
    {
        Do($"move {MiddleOf(control)}");
        Do("press");
        Wait(dice.Real(0, 0.2f));
        Do("release");
    }

    private void Shoot()
    {
        var spread = dice.Pick(spreads);
        Do(Written($"aim {dice.Real(-spread, spread):0.00} {dice.Real(-spread, spread):0.00}"));
        Wait(dice.Real(0, 4));
        for (var arrows = dice.Whole(1, 4); arrows > 0; arrows--) Do("shoot");
    }

    private void Drag()
    {
        Do($"move {AnyPlace()}");
        Do("press");
        for (var moves = dice.Whole(1, 8); moves > 0; moves--)
        {
            Do($"move {AnyPlace()}");
            Wait(dice.Real(0, 0.1f));
        }

        Do("release");
    }

    /// <summary>Two hands at once, and keys that are never let go.</summary>
    private void Mash()
    {
        for (var fingers = dice.Whole(1, 12); fingers > 0; fingers--)
        {
            var key = dice.Pick(Enum.GetValues<Key>());
            if (dice.Whole(0, 2) == 0) Stage.Input.Press(key);
            else Stage.Input.Release(key);

            var place = new Vector2(dice.Real(-50, Stage.Screen.Width + 50), dice.Real(-50, Stage.Screen.Height + 50));
            Stage.Input.Touch(dice.Whole(0, 4), dice.Pick(Enum.GetValues<TouchPhase>()), place);
            Stage.Input.Press(dice.Pick(Enum.GetValues<MouseButton>()));
            Wait(dice.Real(0, 0.2f));
            Stage.Input.Release(dice.Pick(Enum.GetValues<MouseButton>()));
        }

        script.Add("# mashed");
    }

    private void Do(string deed)
    {
        // Rounded down, or it would be due in the next frame only.
        var line = Written($"{Math.Floor(Stage.Clock.RealSeconds * 1000) / 1000:0.000} {deed}");
        script.Add(line);
        InputScript.Parse([line]).Play(Stage, game.Controller);
    }

    private void Wait(float seconds, float frame = Frame)
    {
        do
        {
            Stage.Step(frame);
            Stage.Canvases.Paint();
            inspector.CountResults();
        }
        while ((seconds -= frame) > 0);
    }

    private string AnyPlace() => Written($"{dice.Real(0, Stage.Screen.Width):0} {dice.Real(0, Stage.Screen.Height):0}");

    private string MiddleOf(Selectable control)
    {
        var middle = control.Rect.ToWorld(new Vector3(control.Rect.Rect.Centre, 0));
        var place = control.Canvas?.Viewer?.ToScreen(middle) ?? middle;
        return Written($"{place.X:0} {Stage.Screen.Height - place.Y:0}");
    }

    private static string Written(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
