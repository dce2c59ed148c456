/*
 * Plays about an hour of simulated time with links that break, and checks that the game recovers
 * from each break. The first test follows one controller's aim and the memory in use, the second
 * the links of two players. Both wrap the virtual Bluetooth in a NoisyRadio, cause trouble once
 * per pass of the loop, give the game time to recover and only then assert.
 */
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;

namespace Fletchwise.Device.Tests;

/// <summary>
/// The memory measured below is that of the whole process, so tests running at the same time would
/// change the figure.
/// </summary>
[Collection(nameof(Alone))]
public sealed class EnduranceTests
{
    private const int Minutes = 60;

    [Fact]
    public void AnHourInABadPlaceLeavesTheAimRight()
    {
        var controller = new VirtualController();
        using var game = new GameStage(bluetooth: new NoisyRadio(new VirtualBluetooth(controller)));
        game.Stage.Scenes.Add("Quiet", () => { });
        game.Load("Quiet");
        MouseArcher.Equip(game.Stage, controller);
        game.Advance(1);

        var (aim, link) = (game.Find<AimHandler>(), game.Find<BluetoothAim>());
        var worst = 0f;
        var bytesAfterTenMinutes = 0L;
        for (var minute = 0; minute < Minutes; minute++)
        {
            controller.PullLink();
            controller.AimAt(20 * MathF.Sin(minute), 10 * MathF.Cos(minute));
            game.Advance(1);
            controller.RestoreLink();
            game.Advance(1.1f);
            Assert.Equal(BluetoothStatusEnum.ConnectSuccess, link.status);

            controller.Shoot();
            game.Advance(0.9f);
            // The controller was turned while its link was down, so this angle shows whether the
            // aim caught up within two seconds of the link's return.
            worst = Math.Max(worst, aim.newRotation.AngleTo(controller.Pose));
            for (var second = 4; second < 60; second++)
            {
                controller.AimAt(20 * MathF.Sin(minute + second), 10 * MathF.Cos(second));
                if (second % 10 == 0) controller.Shoot();
                game.Advance(1);
            }

            // Pass 10 is the eleventh, when start-up costs are paid. The 49 passes after it may
            // add at most 1 << 20 bytes, one mebibyte; using less is fine, hence the open lower
            // bound.
            if (minute == 10) bytesAfterTenMinutes = GC.GetTotalMemory(forceFullCollection: true);
        }

        Assert.Equal([], game.Errors);
        Assert.InRange(worst, 0, 1);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - bytesAfterTenMinutes, long.MinValue, 1 << 20);
    }

    [Fact]
    public void AnHourOfTroubleLeavesTwoPlayersLinked()
    {
        // A fixed seed makes each run meet the same troubles.
        var dice = new Random(11);
        VirtualController[] bows = [new("TAVRO", "C4:64:E3:00:00:01"), new("TAVRO", "C4:64:E3:00:00:02")];
        var radio = new VirtualBluetooth(bows);
        using var game = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: new NoisyRadio(radio));
        game.Stage.Scenes.Add("Quiet", static () => { });
        game.Load("Quiet");
        foreach (var bow in bows) game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        var link = game.Find<BluetoothAim>();
        link.DoConnect();
        game.Advance(1);
        link.DoConnect2P();
        for (var minute = 0; minute < Minutes; minute++)
        {
            game.Advance(dice.Next(20, 40));
            // The upper bound is exclusive, so this is 1 to 7 and at least one bit is set. With 5,
            // for example, the first bow is pulled and the radio goes off, while the second bow is
            // left alone.
            var trouble = dice.Next(1, 8);
            if ((trouble & 1) > 0) bows[0].PullLink();
            if ((trouble & 2) > 0) bows[1].PullLink();
            radio.Enabled = (trouble & 4) == 0;
            game.Advance(dice.Next(1, 20));
            radio.Enabled = true;
            foreach (var bow in bows) bow.RestoreLink();
            game.Advance(15);
            // The minute is on both sides only so that a failure names it.
            Assert.Equal((minute, true, true),
                (minute, link.status == BluetoothStatusEnum.ConnectSuccess, link.status2P == link.status));
        }

        Assert.Equal((bows[0].MacText, bows[1].MacText), (link.curMac, link.arclumeHelper2P?.GetMacAddress()));
        Assert.Equal([], game.Errors);
    }
}
