/*
 * Tests the text scripts that stand for a player's hands: one event per line, led by its time in
 * seconds. One test plays a script against the virtual controller and listens to the states the
 * link reports; the other checks what the parser says of faulty lines.
 */
using ArclumeSDK.Protocol;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Virtual;

namespace Fletchwise.Device.Tests;

public sealed class InputScriptTests
{
    [Fact]
    public void AScriptUsesTheControllerInItsOrder()
    {
        using var game = new GameStage();
        var states = new List<BluetoothDeviceStatus>();
        game.Find<BluetoothAim>().OnBleDeviceState += (_, status) => states.Add(status);
        // The events are out of order on purpose: "magazine out" at 1 has to happen before
        // "magazine in" at 1.2. The remark and the empty line count for nothing.
        game.PlayUntil(2, "# out and in again", "1.2 magazine in", "1 magazine out", "",
            "1.4 chamber loaded", "1.6 chamber empty");
        Assert.Equal(
            [
                BluetoothDeviceStatus.MagazineSeparation, BluetoothDeviceStatus.MagazineLoading,
                BluetoothDeviceStatus.Chambered, BluetoothDeviceStatus.ChamberEmpty,
            ],
            states);
    }

    [Theory]
    [InlineData("1.5", "no event ''")]
    [InlineData("soon shoot", "'soon' is no number")]
    [InlineData("1 magazine away", "no event 'magazine away'")]
    [InlineData("1 aim 3", "no event 'aim 3'")]
    [InlineData("1 key Fire", "no key 'Fire'")]
    public void AWrongLineIsNamed(string line, string fault)
    {
        var told = Assert.Throws<FormatException>(() => InputScript.Parse(["0 shoot", line])).Message;
        Assert.Contains("Line 2", told);
        Assert.Contains(fault, told);
    }
}
