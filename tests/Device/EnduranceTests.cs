using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Device.Tests;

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
            worst = Math.Max(worst, aim.newRotation.AngleTo(controller.Pose));
            for (var second = 4; second < 60; second++)
            {
                controller.AimAt(20 * MathF.Sin(minute + second), 10 * MathF.Cos(second));
                if (second % 10 == 0) controller.Shoot();
                game.Advance(1);
            }

            if (minute == 10) bytesAfterTenMinutes = GC.GetTotalMemory(forceFullCollection: true);
        }

        Assert.Equal([], game.Errors);
        Assert.InRange(worst, 0, 1);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - bytesAfterTenMinutes, long.MinValue, 1 << 20);
    }
}
