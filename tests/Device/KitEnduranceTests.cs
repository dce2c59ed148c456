/*
 * Runs two device kits side by side for an hour of simulated time, with controllers of the same
 * name that differ only in address. Each second may switch the radio off or pull a link. The last
 * 59 seconds are calm, and then each kit must hold the controller it is meant to have and report
 * that one's aim.
 */
using System.Numerics;
using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Linking;
using ArclumeSDK.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Tests;

public sealed class KitEnduranceTests
{
    [Fact]
    public void AnHourOfLossesLeavesEachPlayerHisOwnController()
    {
        using var stage = new Stage();
        VirtualController[] controllers = [new("TAVRO Pro", "0A:1B:2C:3D:4E:5F"), new("TAVRO Pro", "0A:1B:2C:3D:4E:60")];
        foreach (var each in controllers) stage.Store.Set(each.CalibrationKey, each.CalibrationRecord);
        var radio = new VirtualBluetooth(controllers) { NeedsPauses = true };
        new GameObject("Radio") { With = [new Radio(new NoisyRadio(radio) { Lies = true })] }.Persist();

        var aims = new Quaternion[2];
        ArclumeHelper[] kits = [ArclumeHelper.NewInstance(), ArclumeHelper.NewInstance()];
        // The handlers are set before the first Connect, so no event is missed, and each pair
        // captures its own player and kit.
        foreach (var (player, kit) in kits.Index())
        {
            kit.OnBluetoothModuleInited += () => kit.StartRotationSensor();
            kit.OnRotationUpdate += aim => aims[player] = aim;
        }

        var chance = new Random(3);
        for (var second = 0; second < 3600; second++)
        {
            var isOver = second > 3540;
            // The radio is off in about one second of 300, and each link is pulled in about one of
            // 60; the next second without such a draw brings them back.
            radio.Enabled = isOver || chance.Next(300) > 0;
            foreach (var (player, controller) in controllers.Index())
            {
                if (!isOver && chance.Next(60) == 0) controller.PullLink();
                else controller.RestoreLink();
                controller.AimAt(isOver ? 10 * player : chance.Next(20), 0);
                // A kit that is still trying is left alone; only one with no link at all is told
                // to connect.
                if (kits[player].GetBluetoothStatus() == BluetoothStatusEnum.None)
                    kits[player].Connect($"player{player}", 1, false);
            }

            stage.Advance(1);
        }

        Assert.Equal(controllers.Select(static each => each.MacText), kits.Select(static kit => kit.GetMacAddress()));
        // Player 0 ends at 0 degrees and player 1 at 10, so with two degrees of tolerance swapped
        // controllers would show.
        foreach (var (player, aim) in aims.Index())
            Assert.InRange(Rotation.Signed(aim.ToEuler().Y), 10 * player - 2, 10 * player + 2);
        Assert.Equal(0, stage.Log.ErrorCount);
    }
}
