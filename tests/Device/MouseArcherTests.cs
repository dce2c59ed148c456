/*
 * Plays a game with mouse and keyboard and checks that the aim, the shots and the woken pointer
 * follow the mouse. The constructor loads a scene that holds only a tagged camera, collects shots
 * from ShootCheck and rests the mouse at 960, 540 for a second before a test begins. The aim
 * checks turn a rotation back into a screen point through that camera and compare it with the
 * mouse in pixels.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Tests;

public sealed class MouseArcherTests : IDisposable
{
    private readonly GameStage game = new();
    private readonly List<float> shots = [];

    public MouseArcherTests()
    {
        game.Stage.Scenes.Add("GameQuiet", () => new GameObject("Eye") { Tag = Camera.MainTag, With = [new Camera()] });
        game.Load("GameQuiet");
        game.Find<ShootCheck>().OnGameShoot += shots.Add;
        game.Stage.Input.Move(new Vector2(960, 540));
        game.Advance(1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheAimIsWhereTheMouseIsAndItsButtonShoots()
    {
        AssertAimIsAtMouse();
        game.Stage.Input.Press();
        game.Stage.Input.Release();
        game.Advance(0.1f);
        // Assert.Single also fails on a second shot, so one press and release has to give exactly
        // one.
        Assert.Equal(38.73f, Assert.Single(shots), 0.005f);
    }

    [Fact]
    public void TheMouseAimsAGunToo()
    {
        GlobalData.MyDeviceMode = DeviceMode.Gun;
        // With a rig set as m_controlObj the aim is read from its localRotation, not from the
        // handler's newRotation.
        var aimed = game.Find<AimHandler>().m_controlObj = new GameObject("Rig").Add(new Rig());
        game.Stage.Input.Move(new Vector2(400, 300));
        game.Advance(1);
        AssertIsAtMouse(new Vector2(400, 300), aimed.localRotation);
    }

    [Fact]
    public void HowFastABowIsFollowedStaysAsItWasSet()
    {
        PlayerAim.First.FollowPerSecond = 15;
        game.Advance(0.1f);
        Assert.Equal(15, PlayerAim.First.FollowPerSecond);
        AssertAimIsAtMouse();
    }

    [Fact]
    public void CentringDoesNotPartTheAimFromTheMouse()
    {
        // Each time it is kept, and the next one goes on from there.
        for (var evening = 0; evening < 6; evening++)
        {
            // Each round taps the key and then waits 7.2 seconds, so that an error that adds up
            // from round to round would show by the sixth.
            game.Stage.Input.Press(Key.F);
            game.Stage.Input.Release(Key.F);
            game.Advance(7.2f);
            AssertAimIsAtMouse();
        }

        Assert.True(game.Stage.Store.Has("AccIdentity0"));
    }

    [Theory]
    [InlineData("GameQuiet")]
    [InlineData("Menu")]
    public void AWokenPointerIsWhereTheMouseIs(string scene)
    {
        game.Stage.Scenes.Add("Menu", static () => { });
        game.Load(scene);
        game.Stage.Input.Move(new Vector2(600, 300));
        game.Advance(0.1f);
        // The key is held for 0.7 seconds with the mouse at 600, 300. The mouse then moves 200
        // pixels, so a pointer that stayed where it woke misses the limit of 10.
        game.Stage.Input.Press(Key.F);
        game.Advance(0.7f);
        game.Stage.Input.Release(Key.F);
        game.Stage.Input.Move(new Vector2(400, 300));
        game.Advance(2);
        // Without an event system this gives 0, 0, which is 500 pixels from 400, 300 and fails the
        // check below.
        var pointer = SB_EventSystem.ins?.simulateMouse.mousePointer.Position.XY() ?? default;
        Assert.InRange(Vector2.Distance(new Vector2(400, 300), pointer), 0, 10);
    }

    [Fact]
    public void AWokenPointerStaysAwakeFromMenuToMenu()
    {
        game.Stage.Scenes.Add("Menu", static () => { });
        game.Load("Menu");
        var states = new List<bool>();
        HoldKey();
        game.Load("Menu");
        See();
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame); // a round
        See();
        SimulateMouseController.ins?.AddOpenLocker("result");
        See();
        HoldKey();
        game.Load("Menu");
        See();
        // Awake after the first hold and the load, asleep once the NotGame locker is gone, awake
        // again with the locker "result", and asleep after the second hold, which undoes the
        // first.
        Assert.Equal([true, false, true, false], states);

        void HoldKey()
        {
            game.Stage.Input.Press(Key.F);
            game.Advance(0.7f);
            game.Stage.Input.Release(Key.F);
            game.Advance(0.1f);
        }

        void See()
        {
            // The mouse moves by one pixel before each look, so the state is read while the mouse
            // is in use.
            game.Stage.Input.Move(game.Stage.Input.Pointer + Vector2.One);
            game.Advance(0.1f);
            states.Add(SB_EventSystem.ins is { simulateMouseIsAwaked: true });
        }
    }

    private void AssertAimIsAtMouse() => AssertIsAtMouse(new Vector2(960, 540), game.Find<AimHandler>().newRotation);

    private void AssertIsAtMouse(Vector2 mouse, Quaternion aim)
    {
        // The rotation is applied to the forward axis, and the camera tells where that direction
        // meets the screen.
        var screen = game.Find<Camera>().ToScreen(aim.Times(Vector3.UnitZ));
        Assert.InRange(Vector2.Distance(mouse, screen.XY()), 0, 10);
    }

    private sealed class Rig : Component, IAimRig
    {
        public Quaternion localRotation { get; set; } = Quaternion.Identity;
    }
}
