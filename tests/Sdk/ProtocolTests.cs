/*
 * Pins down the text and byte rules of the controller protocol: device names, addresses, versions,
 * service plans and frame kinds. Each test calls a static function with literal input and compares
 * the result, so there is no shared state and the order of tests does not matter. The near misses
 * among the cases mark where a rule ends.
 */
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace Fletchwise.Sdk.Tests;

public sealed class ProtocolTests
{
    [Fact]
    public void ThePlayersOwnIsKnownByItsAddressWhateverItIsCalled()
    {
        // The neighbour stands first and carries the wanted name, so a choice by name or by order
        // would pick the wrong one.
        BleDevice neighbours = new("TAVRO", "C4:64:E3:0A:1B:02"), own = new("Simple Peripheral", "C4:64:E3:0A:1B:01");
        Assert.Equal(own, BluetoothDeviceConfig.Choose([neighbours, own], "TAVRO", "{C4:64:E3:0A:1B:01}"));
    }

    /// <summary>
    /// A bar parts the listed names; case and outer blanks do not count. Pistol K3X begins with a
    /// listed name and still fails, and an empty name matches nothing.
    /// </summary>
    [Theory]
    [InlineData("pistol k3", true)]
    [InlineData(" Pistol ", true)]
    [InlineData("Pistol K3X", false)]
    [InlineData("", false)]
    public void AnAdvertisedNameMatchesAsAWhole(string name, bool isListed)
        => Assert.Equal(isListed, BluetoothDeviceConfig.IsListed("Pistol | Pistol K3", name));

    /// <summary>
    /// The case with 4E5F: has the right length and characters but a colon in the wrong place, so
    /// counting alone is not enough.
    /// </summary>
    [Theory]
    [InlineData("{0A:1B:2C:3D:4E:5F}", true)]
    [InlineData("  {0A:1B:2C:3D:4E:5F}\r\n", true)]
    [InlineData("{0a:1B:2C:3D:4E:5F}", false)]
    [InlineData("{0A:1B:2C:3D:4E5F:}", false)]
    [InlineData("{0A:1B:2C:3D:4E:5}", false)]
    public void AMacTextHasSixUpperCasePairs(string text, bool isValid) => Assert.Equal(isValid, MacText.IsValid(text));

    [Theory]
    [InlineData("{V1.2.3}", true)]
    [InlineData("{V1.2.10} ", true)]
    [InlineData("{V1.2}", false)]
    [InlineData("{1.2.3}", false)]
    [InlineData("{V1.2.x}", false)]
    [InlineData("{V}", false)]
    public void AVersionTextHasThreeNumbers(string text, bool isValid) => Assert.Equal(isValid, VersionText.IsValid(text));

    /// <summary>
    /// Case and separators are ignored, but the digits must agree: 50 at the end is not 5F.
    /// </summary>
    [Theory]
    [InlineData("0a-1b-2c-3d-4e-5f", true)]
    [InlineData("0A:1B:2C:3D:4E:50", false)]
    [InlineData("", false)]
    [InlineData("unknown", false)]
    public void ADeviceIsFoundByItsAddressInAnySpelling(string address, bool isFound)
        => Assert.Equal(isFound, MacText.IsOf(address, "{0A:1B:2C:3D:4E:5F}"));

    /// <summary>
    /// Braces and the dash drop out, leaving seven digits; they make three pairs, and the odd 3 at
    /// the end is dropped.
    /// </summary>
    [Fact]
    public void AnAddressIsSpelledInPairs() => Assert.Equal("0A:1B:2C", MacText.WithColons("{0a1b-2c3}"));

    [Theory]
    [InlineData(0, "0000fff0")]
    [InlineData(3, "0000fff0")]
    [InlineData(1, "6e400001")]
    public void ThePlanChoosesTheService(int plan, string service) => Assert.Equal(service, GattProfile.OfPlan(plan).Service);

    /// <summary>
    /// Some kinds need the second byte as well: 5C0A is a battery frame and 5C01 a magazine frame.
    /// A shot that lacks its fifth byte is Unknown, not a shorter shot.
    /// </summary>
    [Theory]
    [InlineData("", FrameKind.Unknown)]
    [InlineData("5B", FrameKind.Unknown)]
    [InlineData("6631", FrameKind.KeyPressed)]
    [InlineData("6632", FrameKind.KeyHeld)]
    [InlineData("6633", FrameKind.Unknown)]
    [InlineData("5C0A", FrameKind.Battery)]
    [InlineData("5C01", FrameKind.Magazine)]
    [InlineData("600000", FrameKind.Chamber)]
    [InlineData("5B010A0F75", FrameKind.Shot)]
    [InlineData("5B010A0F", FrameKind.Unknown)]
    [InlineData("5E0101", FrameKind.DeviceInfo)]
    [InlineData("5A010203", FrameKind.Unknown)]
    [InlineData("5A01020304055D", FrameKind.Authentication)]
    [InlineData("7B56312E322E337D", FrameKind.Unknown)]
    public void AFrameIsToldByLengthAndFirstByte(string hex, FrameKind kind)
        => Assert.Equal(kind, Frame.KindOf(Convert.FromHexString(hex)));

    [Fact]
    public void ASixAxisBatteryFrameIsNoSample()
    {
        // Both long texts are 20 bytes and start alike; the one that ends in a closing brace
        // passes for a motion sample.
        Assert.Equal(FrameKind.Battery, Frame.KindOfSixAxis("{\"Bat\":85}         \n"u8));
        Assert.Equal(FrameKind.Motion, Frame.KindOfSixAxis("{\"Bat\":85         }}"u8));
        Assert.Equal(FrameKind.Unknown, Frame.KindOfSixAxis("{}"u8));
    }
}
