/*
 * Plays two archers side by side in one scene, the first steered by the mouse and the second by
 * keys or a light. The constructor waits for the bow's connection and loads the scene; Choose then
 * picks the distance, Ready waits for both bows, and PlayerAim shoots for either side. The tests
 * read times, scores and winner from the GameController, and the rest from each Marksman. Much of
 * it is about keeping the two apart: their arrows, eyes, helps and scores.
 */
using System.Numerics;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Range.Pair;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests.Range;

public sealed class PairTests : IDisposable
{
    private readonly GameStage game = new();

    /// <summary>
    /// The static game and match types are first set to those of another game. Match casts the mode
    /// to GameController, so a scene that went by these leftovers would fail at the first use.
    /// </summary>
    public PairTests()
    {
        (GameMgr.gameType, GlobalData.pkMatchType) = (GameTypes.WolfHunt, PKMatchType.OnlinePK); // played before
        game.Wait(static () => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess }, 30);
        game.Load("GameDouble").Advance(1);
    }

    /// <summary>
    /// Looked up at each use, since a test may load another scene midway and must then read the
    /// controller of that moment.
    /// </summary>
    private static GameController Match => (GameController)GameMgr.ins!.gameMode!;

    private static Marksman Left => Match.GetArcher(0);

    private static Marksman Right => Match.GetArcher(1);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Goes by the alpha of the group, because a word that has faded out can still be on the stage.
    /// </summary>
    private int Words()
        => game.Stage.FindAll<ToolWord>().Count(static word => word.GameObject.Need<CanvasGroup>().Alpha > 0);

    [Fact]
    public void AMinuteAtOneDistanceEndsWithAWinnerAndARevenge()
    {
        Assert.Equal(("01 : 00", false), (GameController.GetTimeStr(Match.time), Match.gameStart));
        game.Advance(2);
        Assert.Equal(60, Match.time); // nobody has chosen yet
        Choose(30);
        Assert.All(game.Stage.FindAll<TargetBody>(), static target => Assert.Equal(30, target.distance));
        game.Advance(0.5f);
        Assert.Equal(6, Words()); // for who stands here for the first time: scope, speed and centre of each

        Ready();
        // The second player alone shoots in this round, which makes index 1 the winner below.
        PlayerAim.Second.Shoot(60);
        game.Wait(static () => Match.scores[1] > 0, 10);
        // The clock counts down, so the time that passes until the eye is back is this value minus
        // the later one. The match goes on while he watches his arrow.
        var landed = Match.time;
        game.Wait(static () => !Right.Eye.isArrowFollowing, 10);
        Assert.True(Right.Bow.AP_arm.Transform.LocalPosition.Y < -0.2f); // lowered from the first picture on
        Assert.InRange(landed - Match.time, 2.2f, 3.5f); // his eye comes to rest there first
        game.Wait(static () => Match.gameOver, 70);
        game.Advance(0.1f);
        Assert.Equal(("00 : 00", 1, 0), (GameController.GetTimeStr(Match.time), Match.Winner, Words()));
        Assert.NotNull(game.Stage.Find("Win2"));
        var (arrows, score) = (Arrow.arrowSet.Count, Match.scores[1]);
        Ready();
        PlayerAim.Second.Shoot(60);
        // Both bows were ready for this shot, so it is the end of the match that keeps it from
        // counting, not a bow that is still busy.
        game.Advance(3);
        Assert.Equal((arrows, score), (Arrow.arrowSet.Count, Match.scores[1])); // he comes too late

        game.Stage.Find<PKGameSettleViewNew>()!.OnClick_Again();
        game.Advance(0.1f);
        // Playing again asks for no distance: it keeps the 30 metres and starts at once, with the
        // scores back at zero and the bow free.
        Assert.Equal((30, true, 0f, false), (Match.targetDistance, Match.gameStart, Match.scores[1], Right.Bow.banShoot));
        // The same score in both places makes a draw without a single shot.
        Array.Fill(Match.scores, 110.9f); // a quick hand shoots eleven arrows
        game.Wait(static () => Match.gameOver, 70);
        game.Advance(0.1f);
        Assert.True(game.Stage.Find("Draw1") is not null && game.Stage.Find("Draw2") is not null);
        Assert.InRange(((RectTransform)game.Stage.Find("WaysOn")!.Transform.Parent!).Rect.Width, 600, 1200);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ArrowsOfOneFrameKeepTheirOwnSpeedLaneAndScore()
    {
        // The help for speed is closed on both sides, so that the speeds handed to Shoot are the
        // ones that count.
        Choose(30);
        Left.Helps!.CloseSpeed();
        Right.Helps!.CloseSpeed();
        Ready();
        PlayerAim.First.Shoot(40);
        PlayerAim.Second.Shoot(60);
        // No frame lies between the two shots, so a speed shared by both archers would show up
        // here as the same number twice.
        Assert.Equal([40f, 60f], Arrow.arrowSet.Select(static arrow => arrow.mySpeed));
        game.Wait(static () => Match.scores is [> 0, > 0], 10);
        Assert.Equal(2, game.Stage.FindAll<HitTargetNumber>().Count);

        // An arrow in the neighbour's target sticks there, for no points.
        var scores = Match.scores.ToArray();
        Ready();
        // The mouse steers the left archer, so the neighbour's target is converted to pixels with
        // the left camera. The second that follows lets the aim arrive there.
        game.Stage.Input.Move(Left.Eye.bowCameraFixed!.Lens.ToScreen(TargetOf(Right)).XY());
        game.Advance(1);
        PlayerAim.First.Shoot(60);
        game.Wait(static () => Arrow.arrowSet[^1].isHit, 10);
        Assert.Equal((HitType.TargetOutRing, scores[0], scores[1]),
            (Arrow.arrowSet[^1].hitType, Match.scores[0], Match.scores[1]));
    }

    [Fact]
    public void ASlowArrowFallsShortAtTheFarthestDistanceAndItsArcherIsTold()
    {
        Choose(70);
        Left.Helps!.CloseSpeed();
        Right.Helps!.CloseSpeed();
        Ready();
        PlayerAim.First.Shoot(70);
        PlayerAim.Second.Shoot(60);
        game.Advance(0.1f);
        Assert.Equal([false, true], new[] { Left, Right }.Select(static archer => archer.ReachTip!.outTip.IsSwitchedOn));
        // Noted early, while the arrow has flown for a tenth of a second. The head must come to
        // rest 0.45 to 0.75 below this height, and still in the target, as the score above zero
        // shows.
        var aimed = Right.Eye.Ahead.At(70).Y;
        game.Wait(static () => Match.scores is [> 0, > 0], 10);
        Assert.InRange(Match.scores[0], 9, 10.9f);
        var short60 = Arrow.arrowSet.Single(static arrow => arrow.armBow == Right.Bow);
        Assert.InRange(aimed - short60.Head.Position.Y, 0.45f, 0.75f);
    }

    [Fact]
    public void WhatOnePlayerDoesLeavesTheOtherAlone()
    {
        Choose(30);
        Ready();
        var right = Right.Eye.Transform.Rotation;
        PlayerAim.First.Shoot(60);
        game.Stage.Input.Move(new Vector2(200, 300));
        game.Advance(1);
        // The left eye is away with its arrow, while the right one neither follows anything nor
        // loses its readiness to shoot.
        Assert.Equal((true, false, true), (Left.Eye.isArrowFollowing, Right.Eye.isArrowFollowing, Right.Bow.IsCanShoot()));
        Assert.Equal(right, Right.Eye.Transform.Rotation);

        // Bow 1 stays at the mouse, though its archer looks elsewhere.
        var place = Left.Eye.bowCameraFixed!.Lens.ToScreen(Left.Eye.Ahead.At(50)).XY();
        Assert.True(Vector2.Distance(new Vector2(200, 300), place) < 5, $"{place}");

        PlayerAim.Second.PressKey();
        game.Advance(0.1f);
        var ring = AutoResetView.Of(PlayerAim.Second);
        // The second player's ring is found through his aim; the static instance must stay empty,
        // or the ring would pass for the first player's.
        Assert.True(ring is not null && AutoResetView.ins is null);
        // Another press while the ring is up must keep that ring and not put a second one beside
        // it.
        PlayerAim.Second.PressKey();
        game.Advance(0.1f);
        Assert.Same(ring, Assert.Single(game.Stage.FindAll<AutoResetView>()));

        Assert.True(Right.Helps!.OpenScope());
        game.Advance(0.1f);
        Assert.Equal((true, false), (Right.Eye.isScaleAimDisplaying, Left.Eye.isScaleAimDisplaying));
        Assert.Equal(500, Right.CrossHair!.image.Rect.Size.X);
        Right.Helps.CloseScope();
        // With no prop in use the scope has to refuse, so opening it depends on the bag and not
        // just on the call.
        PropMgr.ins.ListForBag().ForEach(static prop => prop.inuse = false);
        Assert.False(Right.Helps.OpenScope());
        game.Advance(0.1f);
        Assert.False(Right.Eye.isScaleAimDisplaying);
    }

    [Fact]
    public void ATapOfTheSecondPlayersKeysStaysWithinTheGoldAndALongPressReachesTheEdge()
    {
        Choose(70);
        // At 70 metres 0.2 degrees are about 24 centimetres. The long press lasts less than eight
        // times as long but leads at least forty times as far, so the turn has to gain speed while
        // the key is down.
        Assert.InRange(HowFarDLeads(seconds: 0.08f), 0.02f, 0.2f);
        Assert.InRange(HowFarDLeads(seconds: 0.6f), 8, 10);

        float HowFarDLeads(float seconds)
        {
            var before = Right.Eye.Ahead.Direction;
            game.Stage.Input.Press(Key.D);
            game.Advance(seconds);
            game.Stage.Input.Release(Key.D);
            // The aim may still glide after the key is up, and this half second counts that in.
            game.Advance(0.5f);
            // The dot product of two directions of length one is the cosine of the angle between
            // them.
            return float.RadiansToDegrees(MathF.Acos(Vector3.Dot(before, Right.Eye.Ahead.Direction)));
        }
    }

    [Fact]
    public void EachLightAimsInItsOwnHalf()
    {
        GlobalData.MyDeviceMode = DeviceMode.Gun; // its light counts, not its motion
        game.Load("InfraredGameDouble").Advance(1);
        // The mouse must not steer here as well, or it would pull the first aim away from its
        // light.
        game.Stage.Find<Device.Virtual.MouseArcher>()?.Destroy();
        PlayerAim.Second.Controller = null; // no keys: he throws a light, too
        Choose(30);
        Vector2 left = new(250, 380), right = new(1000, 340);
        See(left, right);
        // One that is lost leaves its aim where it was.
        See(left = new(330, 360));

        game.Wait(static () => Match.gameOver, 70);
        game.Advance(0.1f);
        game.Stage.Find("WaysOn/common_back")!.Need<Button>().Invoke();
        game.Advance(1);
        // The way back leads into the same scene, with the distance unchosen again.
        Assert.Equal(("InfraredGameDouble", 0), (game.SceneName, Match.targetDistance));

        // Repeats the lights for 60 frames, one second in all, as a camera would keep reporting
        // them. Both aims are then checked against left and right, whether or not a light was sent
        // for them.
        void See(params Vector2[] lights)
        {
            for (var i = 0; i < 60; i++)
            {
                InfraredCameraHelper.GetInstance().See(lights);
                game.Advance(1 / 60f);
            }

            foreach (var (archer, light) in new[] { (Left, left), (Right, right) })
            {
                var aimed = archer.Eye.bowCameraFixed!.Lens.ToScreen(archer.Eye.Ahead.At(50)).XY();
                Assert.True(Vector2.Distance(light, aimed) < 2, $"{light} aims at {aimed}");
            }
        }
    }

    /// <summary>
    /// Needs the choice of distances on the screen. Afterwards the mouse is moved onto the left
    /// target and given a second, because it would otherwise keep the first player aiming at the
    /// button.
    /// </summary>
    private void Choose(int meters)
    {
        game.Stage.Input.Move(game.PlaceOf($"Item{meters}"));
        game.Stage.Input.Press();
        game.Stage.Input.Release();
        game.Advance(0.1f);
        Assert.Equal(meters, Match.targetDistance);
        game.Stage.Input.Move(Left.Eye.bowCameraFixed!.Lens.ToScreen(TargetOf(Left)).XY());
        game.Advance(1);
    }

    /// <summary>
    /// Single throws unless the bow has exactly one such target, so this also holds each archer to
    /// one lane.
    /// </summary>
    private static Vector3 TargetOf(Marksman archer) => archer.Bow.validTargets.OfType<TargetBody>().Single().Transform.Position;

    private void Ready() => game.Wait(static () => Left.Bow.IsCanShoot() && Right.Bow.IsCanShoot(), 10);
}
