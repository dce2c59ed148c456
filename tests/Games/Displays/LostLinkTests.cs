/*
 * Covers what a lost controller link does to a running game: the word on the screen, the clock
 * that stops, and the two ways on, which are the link coming back or the mouse being moved. The
 * tests pull the link of a virtual controller, wait for the LostLinkWord object or for the link to
 * count as lost, and then check the word, the tip or the clock. The two tests at the end hold the
 * cases in which a match for two keeps its clock running.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;
using Fletchwise.Staging;

namespace Fletchwise.Games.Tests.Displays;

public sealed class LostLinkTests
{
    [Fact]
    public void EveryGameTellsThatTheControllerIsGoneAndRestsUntilItIsBack()
    {
        using var game = new GameStage();
        var hits = new List<CanvasHit>();
        game.Advance(4);
        foreach (var (scene, number) in GameCards.All.SelectMany(
            static card => card.LaterScenes.Prepend(card.Scene), static (card, scene) => (scene, card.Number)).ToArray())
        {
            // Entered before the load, so that the scene finds its rule guide already finished.
            UserSettings.ins.gameRuleGuideFinish.Add(number);
            game.Load("Game", GameTypes.LocalPK); // whom he played with before has gone
            game.Load(scene, number);
            game.Advance(2);
            Assert.Null(Word());
            var pace = game.Stage.Clock.Scale; // a choice of levels may hold the game

            game.Controller.PullLink();
            game.Wait(() => Word() == "Disconnected", mostSeconds: 6);
            // Read once the word is up, so the second that follows must add nothing to game time,
            // although the stage itself advances.
            var seconds = game.Stage.Clock.GameSeconds;
            game.Advance(1);
            Assert.Equal(seconds, game.Stage.Clock.GameSeconds);
            game.Stage.Canvases.FindHits(game.PlaceOf("LostLinkWord"), hits);
            Assert.Equal("Lost", hits[0].GameObject.GetAbove<Canvas>()?.Name); // nothing lies over it

            game.Controller.RestoreLink();
            game.Wait(() => Word() is null, mostSeconds: 12);
            game.Advance(0.1f);
            // The scale from before the loss has to come back, which need not be 1.
            Assert.Equal(pace, game.Stage.Clock.Scale);
        }

        // Whoever takes the mouse instead plays on.
        game.Controller.PullLink();
        game.Wait(() => Word() is not null, mostSeconds: 6);
        game.Stage.Input.Move(game.Stage.Input.Pointer + new Vector2(90, 0));
        game.Advance(1);
        Assert.Null(Word());

        // Null stands for no such object on the stage, so the waits can use it both for the word
        // appearing and for it going away.
        string? Word() => game.Stage.Find("LostLinkWord")?.Need<TextGraphic>().Content;
    }

    [Fact]
    public void ALostBowIsWaitedForUntilItIsBackOrTheMouseAimsInItsPlace()
    {
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:07");
        // The mouse gets a virtual controller of its own, which the link can bring in as its spare
        // once the bow is gone.
        using var game = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: new VirtualBluetooth(bow));
        game.Advance(4);
        var link = game.Find<BluetoothAim>();
        link.DoConnect();
        // The hunt is loaded after the bow is connected, so that it starts with the bow as the
        // aiming controller.
        game.Wait(() => link.curMac == bow.MacText, mostSeconds: 20);
        game.Load("DuckHunter", GameTypes.DuckHunt);
        game.Advance(4);
        bow.PullLink();
        game.Wait(() => game.Stage.Find("LostLinkWord") is not null, mostSeconds: 6);

        // His game rests for as long as nobody takes anything up, and goes on with the bow alone.
        game.Advance(90);
        Assert.NotNull(game.Stage.Find("LostLinkWord"));
        bow.RestoreLink();
        game.Wait(() => game.Stage.Find("LostLinkWord") is null, mostSeconds: 25);
        Assert.Equal(Hand.Own, WhoAims.Now.Hand);

        bow.HoldKey(); // he was about to aim at a button
        game.Advance(1);
        bow.PullLink();
        game.Wait(() => game.Stage.Find("LostLinkWord") is not null, mostSeconds: 6);
        game.Stage.Input.Move(game.Stage.Input.Pointer + new Vector2(90, 0));
        // The spare links up after the mouse has moved, so its link is awaited before the word is
        // expected to be gone.
        game.Wait(() => link.Spare is { IsLinked: true }, mostSeconds: 3);
        game.Advance(0.1f);
        Assert.Null(game.Stage.Find("LostLinkWord"));
        // The bow vanished with its key held and no release follows, so the pointing has to end
        // without one.
        Assert.False(PlayerAim.First.IsPointing);
    }

    [Fact]
    public void ABowThatIsBackIsNoLongerSaidToBeMissing()
    {
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:07");
        using var game = new GameStage(bluetooth: new VirtualBluetooth(bow));
        game.Advance(4);
        game.Load("DuckHunter", GameTypes.DuckHunt);
        game.Advance(4);
        bow.PullLink();
        // Waiting for this tip first gives the last check its worth: a null there means the tip
        // was withdrawn, not that it had yet to come.
        game.Wait(() => game.TipText() == "No controller found. Is it switched on?", mostSeconds: 70);
        bow.RestoreLink();
        game.Wait(() => game.Stage.Find("LostLinkWord") is null, mostSeconds: 25);
        Assert.Null(game.TipText());
    }

    [Theory]
    [InlineData("DuckHunter", GameTypes.DuckHunt)]
    [InlineData("GameChallenge", GameTypes.RabbitHuntLocalPK)]
    public void WhoPlaysAloneOrTakesTurnsNeedsNoSecondBow(string scene, int gameType)
    {
        using var pair = new ArcherPair(hasBows: true);
        UserSettings.ins.gameRuleGuideFinish.Add(gameType);
        pair.Game.Load(scene, gameType).Advance(4);
        pair.Bows[1].PullLink();
        // A second player without a controller counts as lost too, as the pattern also fails on
        // null.
        pair.Game.Wait(static () => PlayerAim.Second.Controller is not { IsLinked: true }, mostSeconds: 6);
        pair.Game.Advance(0.1f);
        Assert.Equal((null, 1), (pair.Game.Stage.Find("LostLinkWord"), pair.Game.Stage.Clock.Scale));
    }

    [Theory]
    [InlineData("GameChallenge", GameTypes.RabbitHuntLocalPK)]
    [InlineData("WildAttackDouble", GameTypes.WaveDefence)]
    public void WhoPlaysWithAnotherHoldsNobodyUp(string scene, int gameType)
    {
        using var game = new GameStage();
        game.Advance(4);
        UserSettings.ins.gameRuleGuideFinish.Add(gameType);
        game.Load(scene, gameType);
        game.Advance(5);
        game.Controller.PullLink();
        game.Wait(() => game.Stage.Find("LostLinkWord") is not null, mostSeconds: 6);
        // The word is shown here, but the clock runs on at full pace, unlike in a game played
        // alone.
        Assert.Equal(1, game.Stage.Clock.Scale);
    }
}
