/*
 * Checks one machine's part in an online hunt, with the messages of the other player made up by
 * the test. Enter loads the hunt at place 0, where this machine runs it and decides what counts,
 * or at place 1, where it shows what it is told. Tell hands a message straight to the receiving
 * code, while Told and AllTold read back what the game has sent to the pretended server. Enter
 * must come before any of these, and after HangUp nothing more reaches the server, so tests that
 * read from it leave the line open.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Hunt.Screens;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

/// <summary>One machine of an online hunt; the test speaks for the other one.</summary>
public sealed class HuntSideTests : IDisposable
{
    /// <summary>
    /// The members for turn and position that the animal records below share: not turned, at (3, 0,
    /// 9). It has no braces, so that it can be put inside a record.
    /// </summary>
    private const string Pose = "\"rx\":0,\"ry\":0,\"rz\":0,\"rw\":1,\"px\":3,\"py\":0,\"pz\":9";

    /// <summary>
    /// Entering the room is the one request that gets an answer, and Enter waits for that answer to
    /// appear in the game's log.
    /// </summary>
    private readonly PretendServer server = new()
    {
        Reply = static text => text.Contains("RequestEnterRoom")
            ? """{"type":1,"func":"OnRoomReadyComplete","args":[0]}"""
            : null,
    };
    private readonly GameStage game = new(new GameStart { Scene = "Canvas", IsStandalone = true });

    private static ChallengeGameMode Hunt => (ChallengeGameMode)GameMgr.ins!.gameMode!;

    private static HuntTurns Turns => ((ChallengeGameModeLocalPK)Hunt).turns;

    private static int[] Animals => [.. GameMgr.ins!.Stage.FindAll<TargetAnimal>().Select(static animal => animal.uid).Order()];

    /// <summary>
    /// The game goes first, so that it doesn't run on against a server that is gone.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void TheFirstPlayersMachineRunsTheHunt()
    {
        // Place 0 is also the player who begins, so the messages told below come from somebody who
        // isn't on turn.
        Enter(GameTypes.RabbitHuntOnlinePK, place: 0);
        HangUp();
        game.Advance(4);
        Assert.Equal([1, 2], Animals);
        Assert.Equal(24, Hunt.arrowCount);

        // Only the player on turn shoots, and nobody tells this machine how the hunt stands.
        Tell("DoNextShoot", "");
        Tell("onBowShoot", "");
        Tell("OnHit", "1,Head");
        Tell("logic", """{"roundID":9,"currentPlayerIndex":1,"animalCount":1}""");
        Tell("animals", "[]");
        // Nothing has moved: still player 0, 24 arrows, 6 animals to hunt and 2 of them in the
        // field, although the messages spoke of player 1, one animal and an empty field.
        Assert.Equal((0, 24, 6, 2), (Turns.currentPlayerIndex, Hunt.arrowCount, Hunt.animalCount, Animals.Length));

        // Nobody shoots for 31 seconds, so the time for the shot runs out and the turn passes to
        // player 1.
        game.Advance(31);
        Assert.Equal(1, Turns.currentPlayerIndex);
        // The other player's time passes only where he is.
        game.Advance(5);
        var (time, shot) = (Hunt.time, Turns.singleShootReadyTime);
        // Five seconds have gone by here, yet the shot time is still full: it waits for RUpdate
        // messages from the player on turn.
        Assert.Equal(HuntTurns.singleShootReadyTimeMax, shot);
        // RUpdate carries the index of the player whose time has passed. 0 isn't on turn and
        // changes nothing; 1 is, and takes 0.033 seconds off both clocks.
        Tell("RUpdate", "0");
        Assert.Equal(time, Hunt.time);
        Tell("RUpdate", "1");
        Assert.Equal((time - 0.033f, shot - 0.033f), (Hunt.time, Turns.singleShootReadyTime));

        // An arrow beside it is heard, whoever has shot it.
        var rabbit = game.Find<Rabbit>();
        // Half a unit beside the rabbit: near enough to frighten it, but no hit is told.
        var (x, y, z) = (rabbit.Transform.Position.X + 0.5f, rabbit.Transform.Position.Y, rabbit.Transform.Position.Z);
        // Formatted invariantly, because a decimal comma would break the JSON.
        Tell("arrow", FormattableString.Invariant($$"""[{"id":1,"rw":1,"px":{{x}},"py":{{y}},"pz":{{z}},"ih":true,"ht":4}]"""));
        game.Advance(0.1f);
        Assert.False(rabbit.autoStrategy);

        // Whoever hasn't shot hits nothing, and an arrow hits once.
        Tell("OnHit", "2,Head");
        // A shot opens the way for one hit. The hit on 2 before it is dropped, the one on 1 after
        // it counts, and the second hit on 2 finds the shot used up.
        Tell("onBowShoot", "");
        Tell("OnHit", "1,Head");
        Tell("OnHit", "2,Head");
        Assert.Equal([0, 3], Turns.hunterGamePlayerScoreCounter.hitScores);
        // One arrow less for the shot, 24 to 23, and one animal less for the hit, 6 to 5. The head
        // gave the 3 points above.
        Assert.Equal((23, 5), (Hunt.arrowCount, Hunt.animalCount));
        Tell("DoNextShoot", "");
        Assert.Equal(0, Turns.currentPlayerIndex);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AWolfThatWasHitElsewhereLiesUntilTheNextShot()
    {
        Enter(GameTypes.WolfHuntOnlinePK, place: 0);
        HangUp();
        // Long enough for the turn to pass to player 1, whose shot and hit are told next; before
        // that they would be dropped.
        game.Advance(35);
        var wolf = game.Find<Wolf>();
        // So little life is left that the one hit below kills.
        wolf.hp = 8;
        Tell("onBowShoot", "");
        Tell("OnHit", $"{wolf.uid},Head");
        game.Advance(1);
        // A second after the hit the wolf is dead but still there; DoNextShoot is what clears it
        // away.
        Assert.Equal((2, true, false), (wolf.uid, wolf.IsDead, wolf.IsDestroyed));
        Tell("DoNextShoot", "");
        game.Advance(0.1f);
        Assert.True(wolf.IsDestroyed);
    }

    [Fact]
    public void WhoLosesHisLifeLeavesTheBowToTheOther()
    {
        Enter(GameTypes.WolfHuntOnlinePK, place: 0);
        game.Advance(4);
        var (hunt, wolf) = ((WolfHuntGameMode_LocalPK)Hunt, game.Find<Wolf>());
        // The wolf is put where the hunter stands, and the attack is called directly instead of
        // waiting for the wolf to run there.
        wolf.Transform.Position = TargetAnimal.hunterPosition;
        // 20 is a player's whole life, so one attack is enough.
        hunt.OnAttacked(wolf, 20);
        game.Advance(0.1f);
        // The hp of 20 is that of player 1, who has the bow now; player 0 is marked as dead.
        Assert.Equal((1, 20, true), (Turns.currentPlayerIndex, hunt.hp, hunt.playerDieList[0]));
        game.WaitOutside(() => (int?)Told("logic")?["roundID"] == 1);

        // Each shot is a round of its own, though nobody else shoots.
        Tell("DoNextShoot", "");
        // The round number must rise from 1 to 2 even though the player stays the same, since it
        // is how the other machine knows that it may shoot again.
        game.WaitOutside(() => (int?)Told("logic")?["roundID"] == 2);
        Assert.Equal(1, Turns.currentPlayerIndex);
        // Player 1 loses his 20 as well, and with nobody left alive the hunt is over.
        hunt.OnAttacked(wolf, 20);
        Assert.True(GameMgr.ins!.gameOver);
        Assert.Contains(server.Heard, static text => text.Contains("onHurtEffect"));
    }

    [Fact]
    public void WhoHuntsOnAloneIsCalledOnce()
    {
        Enter(GameTypes.WolfHuntOnlinePK, place: 1);
        game.Advance(4);
        var bow = game.Find<ArmBow>();
        // Player 0 is dead in this state, so the bow belongs to this machine's player, at index 1.
        Tell("logic", Round(1));
        game.Wait(bow.IsCanShoot, mostSeconds: 6);
        bow.ADS_fire(bAddCount: true);
        game.WaitOutside(() => server.Heard.Any(static text => text.Contains("DoNextShoot")));
        // After its shot this machine has to wait for a logic message with a new round, and shows
        // Waiting meanwhile.
        Assert.False(bow.IsCanShoot());
        // Only the other machine knows how the hunt goes on.
        game.Wait(() => game.Stage.Find("Waiting") is not null, mostSeconds: 4);

        Tell("logic", Round(2));
        // The same player goes on in round 2, so he isn't called to the bow again by the ready
        // view and can shoot within 3 seconds.
        Assert.Null(game.Stage.Find<PKGameReadyView_Challenge>());
        game.Wait(bow.IsCanShoot, mostSeconds: 3);

        static string Round(int number)
            => $$"""{"roundID":{{number}},"currentPlayerIndex":1,"hp":20,"hpList":[0,20],"dieList":[true,false]}""";
    }

    [Fact]
    public void ArrowsThatAreGoneAreNotTold()
    {
        Enter(GameTypes.RabbitHuntOnlinePK, place: 0);
        game.Advance(4);
        var bow = game.Find<ArmBow>();
        // Not in each frame the other machine is told.
        for (var frame = 0; frame < 4; frame++)
        {
            // Set by hand, so that the bow can fire in this very frame without being drawn.
            bow.phase = ArmBow.Phase.Ready;
            bow.ADS_fire(bAddCount: false);
            Assert.NotEmpty(Arrow.arrowSet);
            // The arrow goes before the frame moves on, so whatever is sent in that frame must no
            // longer name it. Four frames make sure that one with a message is among them.
            Arrow.DestroyAll();
            game.Advance(1 / 60f);
        }

        // A marker sent last: once the server has heard it, the arrow messages sent before it on
        // the same line have arrived too.
        SocketPlayer.ins!.UploadPKGameData("end", "");
        game.WaitOutside(() => AllTold("end").Any());
        Assert.All(AllTold("arrow"), static arrows => Assert.Equal("[]", arrows));
    }

    [Fact]
    public void TheSecondPlayersMachineShowsTheHunt()
    {
        Enter(GameTypes.RabbitHuntOnlinePK, place: 1);
        game.Advance(4);
        // At place 1 no animals are made here; they appear when the other machine tells of them.
        Assert.Empty(Animals);

        var rabbits = $$"""[{"id":1,{{Pose}},"ai":7,"ct":1,"ii":0},{"id":4,{{Pose}},"ai":0,"ct":3,"ii":0}]""";
        Assert.True(IsWatching());
        Tell("animals", rabbits);
        // Told twice on purpose: a known id updates its animal and must not make a second one.
        Tell("animals", rabbits);
        Assert.Equal([1, 4], Animals);
        Assert.Equal(new Vector3(3, 0, 9), game.Find<Rabbit>().Transform.Position);

        Tell("logic", """{"roundID":1,"currentPlayerIndex":1,"singleShootReadyTime":12,"animalCount":3,"arrowCount":9,"time":70}""");
        // The machine that shows the hunt doesn't count for itself. These four would change time,
        // score, arrows and turn, yet the values from the logic message still stand below.
        Tell("RUpdate", "1");
        Tell("OnHit", "1,Head");
        Tell("onBowShoot", "");
        Tell("DoNextShoot", "");
        game.Advance(0.1f);
        Assert.False(IsWatching());
        Assert.Equal((1, 12), (Turns.currentPlayerIndex, Turns.singleShootReadyTime));
        Assert.Equal((3, 9, 70), (Hunt.animalCount, Hunt.arrowCount, Hunt.time));

        // The list is the whole field: an animal missing from it is removed, so an empty one
        // clears everything.
        Tell("animals", "[]");
        game.Advance(0.1f);
        Assert.Empty(Animals);
        // The end comes with the same roundID as before and has to be taken nevertheless.
        Tell("logic", """{"roundID":1,"hitScores":[4,5],"gameEnd":true}""");
        game.Advance(0.1f);
        Assert.True(GameMgr.ins!.gameOver);
        Assert.Empty(game.Errors);

        // The picture tells who has the bow.
        bool IsWatching() => game.Stage.Find("Watched") is { IsActive: true };
    }

    [Fact]
    public void ABowTakesTheEyeBackSoftly()
    {
        Enter(GameTypes.RabbitHuntOnlinePK, place: 1);
        game.Advance(4);
        // The first four numbers are a turn about the y axis: 0.08715574 is the sine of 5 degrees
        // and 0.9961947 its cosine, half of a turn by 10 degrees. The eye follows it while the
        // other player has the bow.
        Tell("bow", "0,0.08715574,0,0.9961947,2,0");
        game.Advance(2);
        Tell("logic", """{"roundID":1,"currentPlayerIndex":1}""");
        game.Advance(0.1f);
        var soon = game.Find<BowCamera>().Transform.LocalEuler.Y;
        game.Advance(1);
        var later = game.Find<BowCamera>().Transform.LocalEuler.Y;
        // A tenth of a second after the turn has passed, the eye is on its way from 10 degrees
        // back to 0: neither still there nor already home. A second later it has arrived, within
        // half a degree.
        Assert.InRange(soon, 5, 9);
        Assert.Equal(0, later, 0.5f);
    }

    [Fact]
    public void AHandGoesOnWhereTheOtherOneHasLooked()
    {
        game.Controller.PullLink();
        game.Find<BluetoothAim>().onCancelAllConnecting(BluetoothStatusEnum.Connect);
        Enter(GameTypes.RabbitHuntOnlinePK, place: 1);
        game.Advance(4);
        Tell("bow", "0,0.08715574,0,0.9961947,2,0");
        game.Advance(2);
        Tell("logic", """{"roundID":1,"currentPlayerIndex":1}""");
        // Time enough for the eye to go back to 0, as it does with a bow; without one it must stay
        // at 10 degrees.
        game.Advance(5);

        // The pointer is placed before the press, so that the way from 400 to 412 is the drag.
        // These 12 points turn the eye by 1 degree, from the 10 it was left at to 11.
        game.Stage.Input.Move(new Vector2(400, 300));
        game.Stage.Input.Press();
        game.Advance(0.1f);
        game.Stage.Input.Move(new Vector2(412, 300));
        game.Advance(0.1f);
        Assert.Equal(11, game.Find<BowCamera>().Transform.LocalEuler.Y, 0.1f);
    }

    [Fact]
    public void WhatMakesNoSenseIsDropped()
    {
        Enter(GameTypes.WolfHuntOnlinePK, place: 1);
        game.Advance(4);
        // One good wolf first, to show below that bad messages neither add an animal nor remove
        // this one.
        Tell("animals", $$"""[{"id":2,{{Pose}},"ai":7,"ct":1}]""");
        // Broken JSON, a negative id, a turn that isn't of length one, an ai out of range, a huge
        // list, a player index beyond 1, lists that don't have one entry for each of two players,
        // and arrow data with an unreadable or missing part.
        foreach (var (key, data) in new[]
        {
            ("animals", "{"), ("animals", """[{"id":-1,"rw":1}]"""), ("animals", """[{"id":3,"rw":9}]"""),
            ("animals", $$"""[{"id":3,{{Pose}},"ai":99}]"""),
            ("animals", "[" + string.Join(",", Enumerable.Repeat("{}", 100_000)) + "]"),
            ("logic", "[]"), ("logic", """{"roundID":5,"currentPlayerIndex":2}"""),
            ("logic", """{"roundID":5,"hitScores":[1]}"""), ("logic", """{"roundID":5,"hpList":[1,2,3]}"""),
            ("logic", """{"roundID":5,"dieList":[]}"""),
            ("arrow", """[{"id":1,"rw":1,"ih":true,"ht":5,"htai":["2","1","x","0,0,0,1","",""]}]"""),
            ("arrow", """[{"id":1,"rw":1,"ih":true,"ht":5,"htai":["2","1","0,0,0",null,"",""]}]"""),
        }) Tell(key, data);

        Assert.Equal([2], Animals);
        Assert.Equal((0, 20), (Turns.currentPlayerIndex, ((WolfHuntGameMode)Hunt).hp));
        // Twelve bad messages under three keys leave three lines in the log, so a flood of them
        // doesn't fill it.
        Assert.Equal(3, game.Logged.Count(line => line.Contains("makes no sense")));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(GameTypes.RabbitHuntOnlinePK, "ai,ct,ii", "arrowCount,time,hitScores,gameEnd")]
    [InlineData(GameTypes.PheasantHuntOnlinePK, "ms,ii,di,asp", "arrowCount,time,hitScores,gameEnd")]
    [InlineData(GameTypes.WolfHuntOnlinePK, "ai,ct,ii,di", "hitScores,hpList,hp,dieList,gameEnd")]
    public void OlderGamesReadWhatItTells(int gameType, string animal, string logic)
    {
        Enter(gameType, place: 0);
        game.Advance(4);
        game.WaitOutside(() => Told("animals") is JsonArray { Count: > 0 });
        // The names are joined in the order in which they were written, so a renamed, added,
        // dropped or moved member fails here.
        Assert.Equal("id,rx,ry,rz,rw,px,py,pz," + animal, Members(Told("animals")![0]!));
        Assert.Equal("roundID,currentPlayerIndex,singleShootReadyTime,animalCount," + logic, Members(Told("logic")!));

        static string Members(JsonNode record) => string.Join(",", record.AsObject().Select(static member => member.Key));
    }

    private void Enter(int gameType, int place)
    {
        // Address, players and place are all set before the scene loads, because the hunt reads
        // them when it starts.
        CommonConfig.gamePKServerWsURL = $"ws://127.0.0.1:{server.Port}/room";
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        GlobalData.matchPlayerInfos = [new() { nickname = "Ann" }, new() { nickname = "Bob" }];
        GlobalData.playerIndexInRoom = place;
        game.Load("GameChallenge", gameType);
        game.WaitOutside(() => game.Logged.Any(static line => line.StartsWith("OnRoomReadyComplete")));
    }

    /// <summary>
    /// For whoever plays long and hears nothing: a game in a hurry tells more than a busy machine can read, and takes the line for
    /// lost.
    /// </summary>
    private static void HangUp() => SocketPlayer.ins!.closeSocket();

    /// <summary>
    /// It doesn't use the line, so it works after HangUp too; SocketPlayer.ins must exist, which
    /// Enter sees to.
    /// </summary>
    private static void Tell(string key, string data) => SocketPlayer.ins!.OnReceivePKGameData(key, data);

    /// <summary>What the other player has heard last; null: nothing</summary>
    private JsonNode? Told(string key) => AllTold(key).LastOrDefault() is { } last ? JsonNode.Parse(last) : null;

    /// <summary>
    /// Messages carry their key and their data in args, and the data is itself JSON in a string,
    /// which is why Told parses a second time. A message without args would throw here.
    /// </summary>
    private IEnumerable<string> AllTold(string key) => server.Heard
        .Select(static text => JsonNode.Parse(text)!["args"]!)
        .Where(args => (string?)args[0] == key)
        .Select(static args => (string)args[1]!);
}
