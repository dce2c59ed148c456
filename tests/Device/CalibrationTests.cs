using Fletchwise.Device.Aiming;
using Lu.Bow;

namespace Fletchwise.Device.Tests;

public sealed class CalibrationTests : IDisposable
{
    private readonly FakeRadio radio = new("TAVRO");
    private readonly GameStage game;
    private readonly AimHandler aim;
    private readonly Axis9Handler sensor;

    public CalibrationTests()
    {
        game = new GameStage(bluetooth: radio);
        aim = game.Find<AimHandler>();
        sensor = Assert.IsType<Axis9Handler>(aim.m_axisHandler);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachSensorReadsItsOwnBytes()
    {
        aim.ResumeCalibrateRecord(game.Controller.CalibrationRecord);
        var frame = Enumerable.Range(0, 27).Select(i => (byte)i).ToArray();
        for (; frame[4] < 200; frame[4] += 10) aim.OnDataReceived(frame);

        var words = sensor._9Axis.Attitude;
        Assert.Equal([0x0D0E, 0x0F10, 0x1112], words.ByteToGyr.ByteToShort.Select(word => (int)word.Short));
        Assert.Equal([0x0708, 0x090A, 0x0B0C], words.ByteToAcc.ByteToShort.Select(word => (int)word.Short));
        Assert.Equal([0x1314, 0x1516, 0x1718], words.ByteToMag.ByteToShort.Select(word => (int)word.Short));
        Assert.Equal(10, sensor._9Axis.getLastState().TimeGap);
    }

    [Theory]
    [InlineData("Mag", "[3,2,-1]", true)]
    [InlineData("Mag", "[3,2,1]", false)]
    [InlineData("Acc", "[-3,-2,1]", false)]
    [InlineData("Gyr", "[3,-2,-1]", false)]
    public void ARecordOfAnotherWayToBuildInTheSensorIsOfNoUse(string part, string axes, bool isKept)
    {
        var key = $"\"{part}ByteIndex\":";
        var own = part == "Mag" ? "[3,2,-1]" : "[-3,-2,-1]";
        aim.ResumeCalibrateRecord(game.Controller.CalibrationRecord.Replace(key + own, key + axes));
        Assert.Equal((isKept, isKept), (sensor.IsGyrCompleted(), sensor.IsMagCompleted()));
    }

    [Theory]
    [InlineData("[[0.02,0.0,0.0]", "[[0.02,0.0]")]
    [InlineData("\"MagCalibrater\":{", "\"MagCalibrater\":null,\"Spare\":{")]
    [InlineData("\"MinCount\":0", "\"MinCount\":5")]
    public void ARecordThatNoFrameCanBeReadWithIsRefused(string sound, string damaged)
    {
        aim.ResumeCalibrateRecord(game.Controller.CalibrationRecord);
        aim.ResumeCalibrateRecord(game.Controller.CalibrationRecord.Replace(sound, damaged));
        for (var frame = new byte[27]; frame[4] < 200; frame[4] += 10) aim.OnDataReceived(frame);
        Assert.StartsWith("The calibration record can't be read", Assert.Single(game.Errors));
        Assert.True(sensor.IsMagCompleted());
    }

    [Fact]
    public void CalibratingTheGyroscopeEndsAtItsTotal()
    {
        sensor.ResetGyr();
        sensor.CalibrateGyr(true);
        for (var i = 0; i < 2500; i++) aim.OnDataReceived(new byte[27]);
        Assert.Equal(2000, aim.gyrCalibrateCompleteCount);
    }

    [Fact]
    public void TheKeyCentresTheAimAlsoBeforeAModelIsKnown()
    {
        aim.ResumeCalibrateRecord(game.Controller.CalibrationRecord);
        for (var frame = new byte[27]; frame[4] < 200; frame[4] += 10) aim.OnDataReceived(frame);
        Assert.Null(aim.Devices.aimDeviceInfo);
        aim.OnDataReceived("f1"u8);
        Assert.True(game.Stage.Store.Has("AccIdentity0"));
    }

    [Theory]
    [InlineData("[0,\"NaN\",0]")]
    [InlineData("[0,1]")]
    [InlineData("north")]
    public void OnlyADirectionIsTakenForStraightAhead(string stored)
    {
        aim.DoIdentity();
        Assert.False(game.Stage.Store.Has("AccIdentity0"));

        game.Stage.Store.Set("AccIdentity0", stored);
        game.Stage.Store.Set("MagIdentity0", "[1,0,0]");
        aim.ReinitAxisHandler();
        Assert.Equal(ZeroAttitude.Default.Acc, Lu9AxisAfterHarbrookFromDll.AccIdentity);
        Assert.Equal(new(1, 0, 0), Lu9AxisAfterHarbrookFromDll.MagIdentity);
    }
}
