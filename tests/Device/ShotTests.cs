/*
 * Feeds raw controller bytes into a game stage and checks which shots, speeds and device states
 * come out. The constructor loads a scene with one receiver and registers it with ShootCheck. Most
 * tests then send frames through AimHandler, while the motion test hands blocks of samples
 * straight to ShootCheck. Shots end up in a receiver's Speeds list, or in OnGameShoot when nobody
 * is registered, so the tests count entries there. Stage time moves only when a test advances it.
 */
using System.Buffers.Binary;
using ArclumeSDK.Protocol;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Tests;

public sealed class ShotTests : IDisposable
{
    private readonly GameStage game = new();
    private readonly Shooter bow = new();

    public ShotTests()
    {
        game.Stage.Scenes.Add("Game", () => new GameObject("Bow").Add(bow));
        game.Load("Game");
        game.Find<ShootCheck>().Shooters.Add(bow, ShotRank.ArcheryBow);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Speed falls with the square root of the weight: 38.73 at 20 becomes 38.73 * sqrt(20 / 27) =
    /// 33.33 at 27. Zero, negative and NaN weights must give the same speed as 20.
    /// </summary>
    [Theory]
    [InlineData(20, 38.73f, 0x75)]
    [InlineData(27, 33.33f, 0x75)]
    [InlineData(30.5f, 31.36f, 0x75)]
    [InlineData(0, 38.73f, 0x75)] // no arrow weighs nothing: the usual one is meant
    [InlineData(-1, 38.73f, 0x75)]
    [InlineData(float.NaN, 38.73f, 0x75)]
    [InlineData(20, 38.73f, 0x00)] // a damaged frame is a shot all the same
    public void ALightArrowIsFaster(float arrowWeight, float metersPerSecond, byte sum)
    {
        UserSettings.ins.actualArrowWeight = arrowWeight;
        // The last byte is the sum of the four before it: 0x5B + 1 + 0x0A + 0x0F = 0x75. With 0x00
        // the check is logged as False, yet the shot counts.
        Send(0x5B, 1, 0x0A, 0x0F, sum);
        Assert.Equal(metersPerSecond, Assert.Single(bow.Speeds), 0.005f);
        Assert.Contains(game.Logged, line => line.Contains(sum == 0 ? "校验：False" : "校验：True"));
    }

    [Fact]
    public void AShotWithoutASpeedIsToldAndDropped()
    {
        // The two bytes after the shot's number carry the speed; both are zero here, so nothing
        // may reach the receiver.
        Send(0x5B, 1, 0, 0, 0);
        Assert.Empty(bow.Speeds);
        Assert.Contains(game.Logged, line => line.StartsWith("Shot 1 has no speed"));
    }

    [Fact]
    public void ARepeatedFrameIsNoSecondShot()
    {
        Shoot(1);
        // The same number 0.05 s later is a repeat.
        game.Advance(0.05f);
        Shoot(1);
        Assert.Single(bow.Speeds);

        // By now number 1 is old enough to be a new shot. The 2 and the second 1 follow at the
        // same moment and count too, because each differs from the number just before it: 1 + 3 =
        // 4.
        game.Advance(0.1f);
        Shoot(1);
        Shoot(2);
        Shoot(1);
        Assert.Equal(4, bow.Speeds.Count);
    }

    [Fact]
    public void ExactlyOneReceiverGetsAShot()
    {
        var (generator, unclaimed) = (new Shooter(), new List<float>());
        var check = game.Find<ShootCheck>();
        new GameObject("Generator").Add(generator);
        check.Shooters.Add(generator, ShotRank.SpaceGame);
        check.OnGameShoot += unclaimed.Add;

        // The bow outranks the generator, the generator takes over once the bow is destroyed, and
        // the event fires only when both are gone.
        Shoot(1);
        bow.GameObject.Destroy();
        Shoot(2);
        generator.GameObject.Destroy();
        Shoot(3);
        Assert.Equal((1, 1, 1), (bow.Speeds.Count, generator.Speeds.Count, unclaimed.Count));
    }

    [Fact]
    public void AnEarlyArrowIsShotByAPushAlongItsShaft()
    {
        game.Find<ShootCheck>().transportMode = 1;
        // Three strong samples in a row are one push and one shot; the lone 8 after the backward
        // swing adds none.
        Measure((0, 1, 0), (2, 8, 1), (2, 12, 1), (2, 8, 1), (0, -5, 0), (0, 8, 0), (0, 1, 0));
        Assert.Equal(0.392f, Assert.Single(bow.Speeds), 0.001f);

        game.Advance(1.7f);
        Measure((0, 8, 0), (0, 1, 0)); // too early: the arrow may still quiver
        game.Advance(0.2f);
        Measure((12, 8, 0), (0, 1, 0)); // a knock from the side
        game.Advance(1.9f);
        Assert.Single(bow.Speeds);
        // This block ends at the height of the push and the next holds only its fall, so what is
        // known of a push must outlive the call.
        Measure((0, 8, 0)); // a push can go on in the next block
        Measure((0, 1, 0));
        Assert.Equal(2, bow.Speeds.Count);

        void Measure(params (short X, short Y, short Z)[] samples)
        {
            // A sample takes 11 bytes: five left at zero, then X, Y and Z as big-endian shorts,
            // 2048 to the unit. Whole values up to 15 fit; 16 would wrap to a negative number.
            var block = new byte[samples.Length * 11];
            for (var i = 0; i < samples.Length; i++)
            {
                BinaryPrimitives.WriteInt16BigEndian(block.AsSpan(i * 11 + 5), (short)(samples[i].X * 2048));
                BinaryPrimitives.WriteInt16BigEndian(block.AsSpan(i * 11 + 7), (short)(samples[i].Y * 2048));
                BinaryPrimitives.WriteInt16BigEndian(block.AsSpan(i * 11 + 9), (short)(samples[i].Z * 2048));
            }

            game.Find<ShootCheck>().OnDataReceived(block);
        }
    }

    [Fact]
    public void AGunTellsOfItsMagazine()
    {
        var states = new List<(BluetoothDeviceType, BluetoothDeviceStatus)>();
        var refills = 0;
        game.Find<BluetoothAim>().OnBleDeviceState += (type, status) => states.Add((type, status));
        game.Find<ShootCheck>().OnGameUpdateTheMagazine += () => refills++;

        Send(0x5C, 1);
        Send(0x5C, 2);
        Assert.Equal((BluetoothDeviceType.Pistol1, BluetoothDeviceStatus.MagazineLoading), Assert.Single(states));

        // '^' is 0x5E. This frame sets platform and model, so later states name the K7 instead of
        // Pistol1; the unknown pair after it must change neither.
        Send((byte)'^', 5, 1);
        Send((byte)'^', 7, 9); // a model of the future
        Send(0x5C, 0);
        Send(0x60, 1);
        const BluetoothDeviceType pistol = BluetoothDeviceType.PistolK7;
        Assert.Equal([(pistol, BluetoothDeviceStatus.MagazineSeparation), (pistol, BluetoothDeviceStatus.Chambered)],
            states[1..]);
        // Chambered is reported last, but ShootCheck still holds MagazineSeparation.
        Assert.Equal((1, BluetoothDeviceStatus.MagazineSeparation), (refills, game.Find<ShootCheck>().bluetoothDeviceStatus));
        var link = game.Find<BluetoothAim>();
        Assert.Equal((ConnectPlatform.PHONE, pistol), (link.myConnectPlatform, link.myBluetoothDeviceType));
    }

    /// <summary>
    /// Pictures count from 0. With 30 rounds a picture stands for two, so 29 left fill picture 14
    /// by half; with 15 it stands for one, so 14 left leave it empty.
    /// </summary>
    [Theory]
    [InlineData(30, 29, 13, 1)]
    [InlineData(30, 29, 14, 0.5f)]
    [InlineData(30, 28, 14, 0)]
    [InlineData(15, 14, 13, 1)]
    [InlineData(15, 14, 14, 0)]
    public void APictureStandsForOneRoundOrTwo(int magazine, int left, int picture, float share)
        => Assert.Equal(share, BulletManager.FilledShare(picture, left, magazine));

    private void Shoot(byte id) => Send(0x5B, id, 0x0A, 0x0F, 0);

    private void Send(params byte[] frame) => game.Find<AimHandler>().OnDataReceived(frame);

    private sealed class Shooter : Component, IShotReceiver
    {
        public List<float> Speeds { get; } = [];

        public void OnShot(float metersPerSecond) => Speeds.Add(metersPerSecond);
    }
}
