/*
 * Lets one or two virtual controllers, a mouse, keys and a painted camera compete for the aim, and
 * checks who has it after each disturbance. SitDown starts a game on the shared folder, Point
 * moves a controller together with its light, and Place tells where the aim is now. AssertFollows
 * builds on these two, and Trouble and BothFollow string such checks together. The lights are kept
 * between calls, so moving one player leaves the other's light where it was. SitDown has to come
 * first, and the game must be linked before Trouble is called.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Screens;

namespace Fletchwise.Games.Tests;

/// <summary>
/// From the first link to a game's end, in a rude house: links break, lights follow no mouse and get lost, answers come late,
/// and somebody touches the mouse at every step.
/// </summary>
public sealed class OwnersEveningTests : IDisposable
{
    /// <summary>
    /// Shares of the screen, 0.4 apart in width, so that a move from one to the other is far more
    /// than the 100 pixels AssertFollows asks for.
    /// </summary>
    private static readonly Vector2 left = new(0.3f, 0.6f), right = new(0.7f, 0.4f);

    /// <summary>
    /// One folder for the whole test, so a second SitDown finds what the first game stored.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly PaintedCamera camera = new();
    private readonly Vector2?[] lights = new Vector2?[2]; // as shares of the screen; null: he throws none
    private VirtualController[] own = [];
    private GameStage game = null!; // until he sits down

    /// <summary>
    /// Needs a scene that belongs to a game, and a game that is not over. Elsewhere the place of
    /// the mouse is not compared.
    /// </summary>
    private bool HasCrosshair => GameCards.In(game.SceneName) is not null && !GameMananger.GetInstance().IsOver;

    private static bool IsHis => WhoAims.Now.Hand == Hand.Own;

    public void Dispose()
    {
        // The game works in the folder, so it goes first.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("TAVRO")]
    [InlineData("TAVRO Pro")]
    [InlineData("Pistol K7")]
    [InlineData("Rifle K52")]
    public void WhatIsHisAimsWheneverItCan(string model)
    {
        own = [new(model, "C4:64:E3:00:00:01")];
        SitDown();
        game.Find<BluetoothAim>().DoConnect();
        game.Wait(static () => IsHis, 20);
        Trouble();

        // SitDown overwrites the field, so the old game is disposed of before. This time nobody
        // calls DoConnect: the link has to come back by itself within 20 seconds.
        game.Dispose();
        SitDown();
        game.Wait(static () => IsHis, 20);
        Trouble();

        game.Load("WildAttack", GameTypes.WaveDefence).Advance(4);
        Trouble();
        // Ends the game, so that the next round of trouble takes place on the screen that follows
        // it.
        GameMananger.GetInstance().SubHp(1000);
        game.Advance(8);
        Trouble();
        // The mouse lies on the same button. One pointer is enough, and the button stays marked.
        game.Stage.Input.Move(game.PlaceOf("btn_back"));
        // Point takes shares of the screen, hence the division. Controller and mouse now lie on
        // the same button.
        Point(0, game.PlaceOf("btn_back") / Screen);
        game.Advance(1);
        Assert.False(game.Stage.Screen.ShowsMousePointer);
        Assert.Equal(ControlState.Highlighted, game.Stage.Find("btn_back")!.Need<Selectable>().State);
        // The shot has to work as a press on the marked button and lead on to the result.
        own[0].Shoot();
        game.Wait(() => game.Stage.Find<GameResultView>() is not null, 5);
        game.Advance(1);
        Assert.Null(game.Stage.Find<GameOverPanel>());
        Assert.Empty(game.Errors);
    }

    /// <param name="second">null: he has keys</param>
    [Theory]
    [InlineData("TAVRO", null)]
    [InlineData("TAVRO", "TAVRO")]
    [InlineData("TAVRO", "TAVRO Pro")]
    [InlineData("TAVRO Pro", null)]
    [InlineData("TAVRO Pro", "TAVRO")]
    [InlineData("TAVRO Pro", "MELQORA Pro")]
    [InlineData("Pistol K7", null)]
    [InlineData("Rifle K52", "Pistol K7")]
    public void EachOfTwoHasHisOwnAimWhateverTheOtherOnesDoes(string first, string? second)
    {
        own = second is null
            ? [new(first, "C4:64:E3:00:00:01")]
            : [new(first, "C4:64:E3:00:00:01"), new(second, "C4:64:E3:00:00:02")];
        SitDown();
        var link = game.Find<BluetoothAim>();
        // Names the first player's controller by its address before anything links. With two of
        // the same model, the type alone could not tell whose is whose.
        game.Find<AimHandler>().Devices.Own(BluetoothPlayer.FIRST_PLAYER, own[0].MacText, DeviceNames.TypeOf(first));
        link.DoConnect();
        game.Wait(static () => IsHis, 20);
        if (second is not null) link.DoConnect2P();
        game.Advance(8);
        game.Load("WildAttackDouble", GameTypes.WaveDefence).Advance(4);
        for (var player = 0; player < 2; player++) Point(player, right);
        BothFollow();
        // While this locker is held the first player must still follow his controller; it is
        // removed again before the links are broken.
        SimulateMouseController.ins!.AddOpenLocker(this);
        AssertFollows(0);
        SimulateMouseController.ins.RemoveOpenLocker(this);

        // With the first link gone, the mouse takes the first player's place. The second is
        // checked before and after, as neither the break nor the mouse may disturb him.
        own[0].PullLink();
        game.Wait(static () => !IsHis, 10);
        AssertFollows(1);
        AssertMouseAims();
        AssertFollows(1);
        own[0].RestoreLink();
        game.Wait(static () => IsHis, 30);
        BothFollow();
        // Whoever has keys has no link that could break.
        if (second is null) return;

        own[1].PullLink();
        // Also true when there is no second controller at all, not just when it is unlinked.
        game.Wait(static () => PlayerAim.Second.Controller is not { IsLinked: true }, 10);
        AssertFollows(0);
        own[1].RestoreLink();
        game.Wait(static () => PlayerAim.Second.Controller is { IsLinked: true }, 30);
        BothFollow();
        Assert.Empty(game.Errors);
    }

    private void BothFollow()
    {
        game.Advance(5); // until they have woken
        for (var player = 0; player < 2; player++)
        {
            // Noted before the other player moves and compared afterwards: one's aim must move
            // while the other's stays.
            var other = Place(1 - player);
            AssertFollows(player);
            AssertNear(other, Place(1 - player));
        }
    }

    private void SitDown()
    {
        game = new GameStage(
            new GameStart { Scene = "Home", IsStandalone = true, Mouse = new VirtualController(), Camera = () => camera }, folder,
            new NoisyRadio(new VirtualBluetooth(own) { NeedsPauses = true }));
        // Calibration is stored before the game advances, for the screen as well as for each
        // controller.
        game.Stage.Store.Set("ScreenLocateVectorList", "0.25,0.25;0.75,0.25;0.25,0.75;0.75,0.75");
        foreach (var each in own) game.Stage.Store.Set(each.CalibrationKey, each.CalibrationRecord);
        game.Advance(2);
    }

    /// <summary>
    /// Starts and ends with the controller linked and aiming, so it can be called again in the next
    /// scene. In between come a touched mouse, lost lights where the model throws any, and a broken
    /// link.
    /// </summary>
    private void Trouble()
    {
        AssertFollows(0);
        var aimed = Place(0);
        Touch();
        AssertNear(aimed, Place(0));

        if (IsLit(0))
        {
            // Without light the aim must hold its last place until the mouse really moves. The
            // next AssertFollows paints the light again, and the controller has to take over from
            // the mouse.
            camera.Lights.Clear();
            game.Advance(2);
            AssertNear(aimed, Place(0));
            AssertMouseAims();
            AssertFollows(0);
        }

        own[0].PullLink();
        game.Wait(static () => !IsHis, 10);
        Touch();
        game.Advance(2);
        if (HasCrosshair) AssertMouseAims();
        own[0].RestoreLink();
        game.Wait(static () => IsHis, 30);
        game.Advance(5);
        AssertFollows(0);
    }

    private void Touch()
    {
        // About 54 pixels, well over the 12 that AssertNear allows, so an aim that went along with
        // the mouse would be noticed.
        game.Stage.Input.Move(game.Stage.Input.Pointer + new Vector2(50, 20));
        game.Advance(0.5f);
    }

    private void AssertMouseAims()
    {
        foreach (var share in (ReadOnlySpan<Vector2>)[left, right])
        {
            game.Stage.Input.Move(share * Screen);
            game.Advance(1.5f);
            // In menus there is no crosshair to compare, so there just the hand is checked.
            if (HasCrosshair) AssertNear(share * Screen, Place(0));
            Assert.True(WhoAims.Now.IsMouseInHand);
        }
    }

    /// <summary>
    /// Goes right, then left, and compares X alone. It leaves the player at the left, and callers
    /// that note a place afterwards count from there.
    /// </summary>
    private void AssertFollows(int player)
    {
        Point(player, right);
        var before = Place(player);
        Point(player, left);
        Assert.True(Place(player).X < before.X - 100, $"{before} then {Place(player)}, {WhoAims.Now}");
    }

    private void Point(int player, Vector2 share)
    {
        share.Y -= 0.3f * player; // side by side: where lights lie on each other, nobody can tell them apart
        // The index just past the last controller stands for the player with keys: he presses A
        // for the left half and D for the right. He has no light, so the frames below merely pass
        // time for him.
        if (player == own.Length)
        {
            var key = share.X < 0.5f ? Key.A : Key.D;
            game.Stage.Input.Press(key);
            game.Advance(0.5f);
            game.Stage.Input.Release(key);
        }
        // Also beside a plain bow it moves, and its light is there.
        else own[player].PointAt(share.X, 1 - share.Y);

        // A hand takes its time, and two lights would else change their names.
        for (var frame = 0; frame < 60; frame++)
        {
            // Goes a tenth of the remaining way per frame. After 60 frames 0.9^60, or about 0.2
            // percent, is left. A light seen for the first time starts at its goal.
            if (IsLit(player)) lights[player] = Vector2.Lerp(lights[player] ?? share, share, 0.1f);
            camera.Lights.Clear();
            // Paints both players' lights anew and skips missing ones. A share of (0.3, 0.6)
            // becomes the pixel (128, 132).
            camera.Lights.AddRange(lights.OfType<Vector2>().Select(static light => ((int)(80 + 160 * light.X), (int)(60 + 120 * light.Y))));
            game.Advance(1 / 60f);
        }

        game.Advance(1);
    }

    /// <summary>
    /// The index is checked first, since the player with keys has no entry in own.
    /// </summary>
    private bool IsLit(int player) => player < own.Length
        && ControllerModel.Of(DeviceNames.TypeOf(own[player].Name)) is { ThrowsLight: true };

    private Vector2 Screen => new(game.Stage.Screen.Width, game.Stage.Screen.Height);

    /// <summary>Where he aims on the screen: with his pointer, or over the wall.</summary>
    private static Vector2 Place(int player)
    {
        // In menus the first player's place is that of the pointer; otherwise a point 100 units
        // ahead of the crosshair is projected onto the screen.
        if (player == 0 && PlayerAim.First.IsPointing) return SB_EventSystem.ins!.simulateMouse.mousePointer.Position.XY();
        var aim = GameMananger.GetInstance().Field.Players[player].CrossHair;
        return GameMananger.GetInstance().Field.Eye.ToScreen(aim.Position + aim.Forward * 100).XY();
    }

    private static void AssertNear(Vector2 wanted, Vector2 place)
        => Assert.True(Vector2.Distance(wanted, place) < 12, $"{place} in place of {wanted}, {WhoAims.Now}");
}
