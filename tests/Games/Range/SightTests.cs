/*
 * Checks what accompanies a shot: warnings at the screen's edge, the bow and crosshair, the
 * cameras, the shine on the last arrow and the sounds. Most tests start an Archer, shoot, and then
 * search the stage for what is shown. Settings that matter from the start go in through its before
 * callback or the store. Hit shoots and waits for the arrow to land, and Witness looks on while a
 * frame is being drawn.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Tests.Range;

/// <summary>What an archer sees and hears of a shot.</summary>
public sealed class SightTests
{
    /// <summary>
    /// On the left 2.9 is already outside and 3 still inside. The last case breaks two limits at
    /// once, left and top, and the side is told before the height.
    /// </summary>
    [Theory]
    [InlineData(2.9f, 300, "left")]
    [InlineData(3, 300, null)]
    [InlineData(1277.5f, 300, "right")]
    [InlineData(600, 717.5f, "high")]
    [InlineData(600, 2.9f, "low")]
    [InlineData(1, 719, "left")]
    public void AnAimThatLeavesTheScreenIsToldWhere(float x, float y, string? edge)
    {
        using var archer = new Archer();
        var sign = new GameObject("Sign", new RectTransform());
        var tip = new GameObject("Tip", new RectTransform()) { With = [new Text()] };
        sign.Transform.Position = new(x, y, 0);
        sign.Add(new CrossHairOutBoundChecker1 { outTip = tip, crossHair = (RectTransform)sign.Transform });
        archer.Game.Advance(0.1f);
        Assert.Equal(edge is not null, tip.IsSwitchedOn);
        if (edge is not null) Assert.Contains(edge, tip.Need<Text>().Content);
    }

    [Fact]
    public void WhoPlaysWithTheMouseSeesABowFromTheFirstPictureOn()
    {
        // Two virtual bows stand by on bluetooth, one for each player, and stay unused until
        // DoConnect and DoConnect2P are called below.
        using var game = new GameStage(
            new GameStart { Scene = "Game", IsStandalone = true, Mouse = new VirtualController() },
            bluetooth: new VirtualBluetooth(
                new VirtualController("TAVRO", "C4:64:E3:00:00:07"), new VirtualController("TAVRO", "C4:64:E3:00:00:08")));
        game.Stage.Store.Set(BowOnScreen.Key, 1); // as for a bow whose light a camera has seen
        game.Wait(static () => ArmBow.ins is not null, 10);
        game.Advance(0.1f);
        AssertShown(true);
        Assert.Equal(2, game.Stage.Store.Whole(BowOnScreen.Key)); // from now on, whoever has a real one can ask for it
        // This key hides the bow of the mouse player, and the scene is loaded again for it to take
        // effect.
        game.Stage.Store.Set(BowOnScreen.MouseKey, 1);
        game.Load("Game").Advance(0.1f);
        AssertShown(false);

        // His own bow is another one, also in the middle of a game.
        game.Stage.Store.Set(BowOnScreen.MouseKey, 0);
        game.Load("Game").Advance(0.1f);
        game.Find<BluetoothAim>().DoConnect();
        game.Wait(static () => BluetoothAim.ins is { curMac: not null }, 20);
        game.Advance(0.1f);
        AssertShown(false);

        // Beside him, whoever has only keys needs to see one.
        game.Load("GameDouble").Advance(0.1f);
        // One value for each bow: the first player's own bow is still connected, so just the
        // second one is drawn.
        AssertShown(false, true);
        game.Find<BluetoothAim>().DoConnect2P();
        game.Wait(static () => BluetoothAim.ins is { status2P: BluetoothStatusEnum.ConnectSuccess }, 20);
        game.Advance(0.1f);
        AssertShown(false, false);

        // Each bow gives the distinct states of its parts. One that is half shown gives two values
        // and one without parts gives none, so either fails the comparison.
        void AssertShown(params bool[] eachBow) => Assert.Equal(eachBow, game.Stage.FindAll<ArmBow>()
            .SelectMany(static bow => bow.GameObject.GetAllBelow<MeshRenderer>().Select(static part => part.Enabled).Distinct()));
    }

    [Fact]
    public void WhoHidesTheCrosshairSeesItOnlyToCentreTheAim()
    {
        using var archer = new Archer(before: () => UserSettings.ins.openCrossHair = false);
        var sign = archer.Draw().Game.Find<CrossHair>();
        archer.Game.Advance(0.1f);
        Assert.False(sign.visiable);

        // Centring the aim brings the sign back although the setting still hides it.
        AutoResetView.DoIdentity();
        archer.Game.Advance(0.1f);
        Assert.True(sign.visiable);
    }

    [Fact]
    public void AnArrowPastTheTargetIsFollowedFromAfar()
    {
        using var archer = new Archer();
        archer.Draw().AimAt(new(10, 12, 70));
        var arrow = archer.Shoot();
        // Twenty steps of a tenth cover two seconds, so the distance is checked all along the
        // flight and not just at its end.
        for (var i = 0; i < 20; i++)
        {
            archer.Game.Advance(0.1f);
            var (eye, at) = (archer.Game.Find<ArrowCamera>().Transform.Position, arrow.Transform.Position);
            // Distance is measured over the ground, without the height, which has its own limit
            // below. The spare hundredth lets an eye at exactly 4 pass despite rounding.
            Assert.True(Vector2.Distance(new(eye.X, eye.Z), new(at.X, at.Z)) > 3.99f, $"{eye} is too near to {at}");
            Assert.True(eye.Y > at.Y - 2.01f, $"{eye} is too far below {at}");
        }
    }

    [Fact]
    public void NoPictureIsBlackAndTheCloseUpHasItsOwn()
    {
        using var archer = new Archer(gameType: 1);
        archer.Game.Advance(0.5f);
        archer.Stage.Input.Move(archer.Game.PlaceOf("Item30"));
        archer.Stage.Input.Press();
        archer.Stage.Input.Release();
        Watch(() => archer.Bow.IsCanShoot());
        Assert.True(archer.Target.cameraForTargetView.IsActive);

        archer.AimAtTarget();
        archer.Bow.ADS_fire(bAddCount: true);
        Watch(() => archer.Bow.IsCanShoot());

        // Past everything: the arrow goes with its camera.
        archer.AimAt(new(10, 12, 70));
        archer.Bow.ADS_fire(bAddCount: true);
        Watch(() => archer.Bow.IsCanShoot());

        void Watch(Func<bool> until)
        {
            // The check runs inside each frame, as the cameras may be set differently once the
            // frame is over. It is taken off again after the loop, so that later frames go
            // unwatched.
            archer.Stage.Picture = new Witness(Look);
            do archer.Game.Advance(1 / 60f);
            while (!until());
            archer.Stage.Picture = null;
        }

        void Look()
        {
            // A camera with a target draws into that and not onto the screen, which leaves the
            // close-up out. Of the others exactly one may run, over the full viewport: with none
            // the picture would stay black.
            var eyes = archer.Stage.Cameras.Where(static camera => camera is { IsRunning: true, Target: null });
            Assert.Equal(new Vector4(0, 0, 1, 1), Assert.Single(eyes).Viewport);
        }
    }

    [Fact]
    public void TheLastHitShinesAndTheCrowdAnswers()
    {
        using var archer = new Archer();
        // The first arrow lands beside the centre and the second in it, so the shine has to move
        // on and the sound must be that of the later hit.
        Hit(archer, right: 0.5f);
        var last = Hit(archer, right: 0);
        // A shining arrow is known by the second material on its renderer.
        var shining = archer.Stage.FindAll<ArrowLightSick>().Where(arrow => arrow.Need<MeshRenderer>().Materials.Count == 2);
        Assert.Equal(last, Assert.Single(shining).GameObject.GetAbove<Arrow>());
        Assert.Same(archer.Stage.Resources.Clip("Audios/喝彩/ten"), AudioMgr.GetAudioSource(AudioMgr.ins.GameObject).Clip);

        archer.Draw().AimAt(new(2, 0, 10));
        var lost = archer.Shoot();
        // An arrow that misses the target also ends with isHit set, so this wait comes to an end.
        archer.Wait(() => lost.isHit);
        Assert.Same(archer.Stage.Resources.Clip("Audios/喝倒彩"), AudioMgr.GetAudioSource(AudioMgr.ins.GameObject).Clip);
    }

    /// <summary>
    /// Returns once the arrow has landed; right moves the aim sideways, with 0 for the centre.
    /// </summary>
    private static Arrow Hit(Archer archer, float right)
    {
        archer.Draw().AimAtTarget(right);
        var arrow = archer.Shoot();
        archer.Wait(() => arrow.isHit);
        return arrow;
    }

    /// <summary>Sees what is drawn, before the frame clears up.</summary>
    private sealed class Witness(Action look) : IPicture
    {
        public void Draw() => look();
    }
}
