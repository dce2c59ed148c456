/*
 * Checks that a player with only a controller finds his way from each game to Home, whether before
 * it begins, within it, while it is paused or after its end. SitDown starts the game and links the
 * controller; Play brings a scene to the wanted moment, and ComesHome presses what it can see
 * until Home appears. Each press goes through Aim, which feeds the virtual controller and a
 * painted camera light alike, and then a shot.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Wall;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Play.Tests;

/// <summary>Before a television, nobody has more in his hands than his controller.</summary>
public sealed class WayHomeTests : IDisposable
{
    private const int MostSteps = 12; // before a game begins
    private const float LongestGameSeconds = 160, LongestWaySeconds = 40, SecondsBetweenShots = 1.2f;

    // Rules, a distance, a level, a start, a drill.
    private static readonly string[] waysOn = ["Next", "Item10", "Level1", "StartBtn", "train_moving-target", "Start"];

    /// <summary>
    /// Signs that may lead back, and signs that open a pause. They are kept apart because ComesHome
    /// tries the second group only when nothing of the first can be seen.
    /// </summary>
    private static readonly Icon[] waysBack = [Icons.Back, Icons.Home, Icons.Drill], pauses = [Icons.Pause, Icons.Rules];

    private readonly PaintedCamera camera = new();
    private readonly List<CanvasHit> hits = [];
    private Vector2 light;
    private VirtualController own = new(); // until he takes up another
    private GameStage game = null!; // until he sits down

    private enum Moment { Before, Within, Paused, After }

    private Vector2 Screen => new(game.Stage.Screen.Width, game.Stage.Screen.Height);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("TAVRO")]
    [InlineData("TAVRO Pro")]
    [InlineData("Pistol K7")]
    public void ItLeadsHomeFromEachGameAtAnyMoment(string controller)
    {
        SitDown(controller);
        var traps = new List<string>();
        foreach (var card in GameCards.All.Where(static card => card.IsFor(GlobalData.MyDeviceMode)))
        {
            // A card without later scenes or a scene for two bows yields nulls here, which are
            // skipped.
            foreach (var scene in (string?[])
                     [card.Scene, .. card.LaterScenes, card.TwoBows?.Scene, card.TwoBows?.SceneByCamera])
                if (scene is not null) Visit(scene, card.Number);
            if (card.ForTwo is { } forTwo) Visit(card.Scene, forTwo);
        }

        Assert.True(traps.Count == 0, string.Join(", ", traps));
        Assert.Empty(game.Errors);

        void Visit(string scene, int gameType)
        {
            // The scene is loaded anew for each moment, so a trap at one moment doesn't hide the
            // next. Traps are gathered instead of asserted at once, so that a failure names them
            // together.
            foreach (var moment in Enum.GetValues<Moment>())
            {
                game.Load(scene, gameType).Advance(1);
                if (moment != Moment.Before) Play(moment);
                if (!ComesHome()) traps.Add($"{moment} {scene} {gameType}");
            }
        }
    }

    [Fact]
    public void AStrayShotAtTheArrowBackEndsNoGame()
    {
        SitDown("TAVRO Pro");
        game.Load("Game", GameTypes.TimeLimit).Advance(1);
        Play(Moment.Within);
        var back = game.PlaceOf("Button0");
        // Shots at the arrow alternate with shots at the middle, so no two in a row hit it. The
        // three that follow do, but only half a second apart.
        foreach (var place in (Vector2[])[back, Screen / 2, back, Screen / 2]) Shoot(place);
        Aim(back);
        for (var shots = 0; shots < 3; shots++)
        {
            own.Shoot();
            game.Advance(0.5f);
        }

        game.Advance(10);
        // After ten quiet seconds, one shot at the arrow must leave the pointer asleep; a second
        // one, 1.2 seconds later, must wake it.
        foreach (var isMeant in (bool[])[false, true])
        {
            own.Shoot();
            game.Advance(SecondsBetweenShots);
            Assert.Equal(isMeant, PlayerAim.First.IsPointing);
        }
    }

    private void Play(Moment moment)
    {
        // What doesn't have to end by itself doesn't.
        UserSettings.ins.trainMode = moment != Moment.After;
        // The way on is looked for afresh after each press, since a press may change the page. It
        // ends when none is left or after twelve.
        for (var left = MostSteps; left > 0 && Find(static control => waysOn.Contains(control.Name)) is { } way; left--)
            Press(way);
        if (game.Stage.Find("DuckForGameStart") is not null) Shoot(game.PlaceOf("DuckForGameStart"));
        game.Advance(3);
        if (moment == Moment.Paused && Find(pauses) is { } pause) Press(pause);
        if (moment != Moment.After) return;

        // Waiting for a natural end would take long, so the hunt's time is set to zero and the
        // wall loses 1000 points. Other games get up to 160 seconds to finish, until the pointer
        // is awake or a Home sign shows.
        if (GameMgr.ins?.gameMode is ChallengeGameMode hunt) hunt.time = 0;
        if (game.SceneName.StartsWith("WildAttack", StringComparison.Ordinal)) GameMananger.GetInstance().SubHp(1000);
        for (var left = LongestGameSeconds; left > 0 && !PlayerAim.First.IsPointing && Find([Icons.Home]) is null; left--)
            game.Advance(1);
    }

    private bool ComesHome()
    {
        for (var end = game.Stage.Clock.RealSeconds + LongestWaySeconds; game.Stage.Clock.RealSeconds < end;)
        {
            if (game.SceneName == "Home" && PlayerAim.First.IsPointing) return true;
            // The order matters: a pause is opened only if neither a sign nor a button that leads
            // back can be seen, because otherwise the loop might open the pause again instead of
            // leaving it.
            if ((Find(waysBack) ?? Find(static control => control.Name is "common_back" or "Next") ?? Find(pauses)) is { } way)
                Press(way);
            else game.Advance(1);
        }

        return false;
    }

    private Selectable? Find(Icon[] signs)
        => Find(control => control.GameObject.GetBelow<Symbol>() is { } sign && signs.Contains(sign.Icon));

    /// <returns>null: none can be seen and pressed</returns>
    private Selectable? Find(Predicate<Selectable> isMeant) => game.Stage.FindAll<Selectable>().Find(control =>
    {
        // Being usable isn't enough: the first hit at the control's middle must belong to it, so
        // one that is covered by a page above it doesn't count.
        if (!control.IsUsable || !isMeant(control)) return false;
        game.Stage.Canvases.FindHits(MiddleOf(control), hits);
        return hits is [var top, ..] && top.GameObject.GetAbove<Selectable>() == control;
    });

    private static Vector2 MiddleOf(Selectable control) => control.Rect.ToWorld(new Vector3(control.Rect.Rect.Centre, 0)).XY();

    private void Press(Selectable control)
    {
        // In a game, a plain bow's key wakes the pointer.
        if (!PlayerAim.First.IsPointing && !WhoAims.Now.IsByLight) own.HoldKey();
        Shoot(MiddleOf(control));
    }

    private void Shoot(Vector2 place)
    {
        Aim(place);
        own.Shoot();
        game.Advance(SecondsBetweenShots);
    }

    /// <summary>Players see where the pointer is, and correct their aim.</summary>
    private void Aim(Vector2 place)
    {
        // The aim is shifted by the miss, up to three times. If the place is at 100 and the
        // pointer shows 90, the next aim is 110. Without a pointer, the aim stays as it is.
        for (var (aim, look) = (place, 0); look < 3; look++)
        {
            // The controller takes shares of the screen with y counted from the other edge: a
            // quarter up the screen becomes 0.75.
            own.PointAt(aim.X / Screen.X, 1 - aim.Y / Screen.Y);
            for (var frame = 0; frame < 30; frame++) Shine(aim / Screen);
            if (PlayerAim.First.IsPointing && SB_EventSystem.ins is { } pointer)
                aim += place - pointer.simulateMouse.mousePointer.Position.XY();
        }
    }

    /// <summary>A hand takes its time, and a camera loses a light that leaps.</summary>
    private void Shine(Vector2 share)
    {
        // A fifth of the remaining way per frame leaves about 0.1 percent after the 30 frames that
        // Aim allows.
        light = Vector2.Lerp(light, share, 0.2f);
        camera.Lights.Clear();
        // Shares from 0 to 1 land on 80 to 240 and 60 to 180, which is 0.25 to 0.75 of a picture
        // of 320 by 240, like the corners stored in SitDown.
        camera.Lights.Add(((int)(80 + 160 * light.X), (int)(60 + 120 * light.Y)));
        game.Advance(1 / 60f);
    }

    /// <summary>
    /// Has to come first in each test, since game is null until then. The screen's corners and the
    /// controller's calibration are stored before the link is made, and the wait ends when the
    /// player's own hand aims.
    /// </summary>
    private void SitDown(string controller)
    {
        own = new VirtualController(controller, "C4:64:E3:00:00:01");
        game = new GameStage(
            new GameStart { Scene = "Home", IsStandalone = true, Mouse = new VirtualController(), Camera = () => camera },
            bluetooth: new VirtualBluetooth(own));
        game.Stage.Store.Set("ScreenLocateVectorList", "0.25,0.25;0.75,0.25;0.25,0.75;0.75,0.75");
        game.Stage.Store.Set(own.CalibrationKey, own.CalibrationRecord);
        game.Advance(2);
        game.Find<BluetoothAim>().DoConnect();
        game.Wait(static () => WhoAims.Now.Hand == Hand.Own, 20);
    }
}
