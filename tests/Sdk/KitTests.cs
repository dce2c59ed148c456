using System.Numerics;
using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Sdk.Tests;

/// <summary>Programs that read controllers through the kit's door, over the same radio at the same time.</summary>
public sealed class KitTests : IDisposable
{
    private readonly VirtualController first = new("TAVRO Pro", "0A:1B:2C:3D:4E:5F");
    private readonly VirtualController second = new("TAVRO Pro", "0A:1B:2C:3D:4E:60");
    private readonly SpiedBluetooth radio;
    private readonly Stage stage = new();
    private readonly List<LogLine> troubles = [];

    public KitTests()
    {
        stage.Log.WrittenAtOnce += line =>
        {
            if (line.Level != LogLevel.Info) troubles.Add(line);
        };
        foreach (var controller in new[] { first, second })
            stage.Store.Set(controller.CalibrationKey, controller.CalibrationRecord);
        radio = new SpiedBluetooth(new VirtualBluetooth(first, second) { NeedsPauses = true });
        new GameObject("Radio") { With = [new Radio(radio)] }.Persist();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TwoPlayersHoldAControllerEach()
    {
        var (one, other) = (Connected("one"), Connected("other"));
        var (oneAim, otherAim) = (Quaternion.Identity, Quaternion.Identity);
        one.OnRotationUpdate += aim => oneAim = aim;
        other.OnRotationUpdate += aim => otherAim = aim;
        stage.Advance(5);
        Assert.All(radio.Links, static link => Assert.Equal(
            "M 2.2 V 2.5 I 2.8 b 3.1 b 3.4 1 3.7 3 4.0", link.Told));

        first.AimAt(10, 0);
        second.AimAt(10, 0);
        stage.Advance(4);
        one.ResetAim();
        Assert.Equal(0, MathF.Round(Yaw(oneAim)));
        Assert.Equal(10, MathF.Round(Yaw(otherAim)));
        Assert.Equal((first.MacText, second.MacText), (one.GetMacAddress(), other.GetMacAddress()));
        Assert.Empty(troubles);
    }

    private static float Yaw(Quaternion aim) => Rotation.Signed(aim.ToEuler().Y);

    /// <summary>As soon as it is ready, it tells how it is turned.</summary>
    private static ArclumeHelper Connected(string user)
    {
        var helper = ArclumeHelper.NewInstance();
        helper.OnBluetoothModuleInited += () => Assert.True(helper.StartRotationSensor());
        helper.Connect(user, 1, false);
        return helper;
    }
}
