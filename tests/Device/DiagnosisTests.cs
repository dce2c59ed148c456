/*
 * Tests four tools for looking into controllers: a radio that talks over UDP to a helper process,
 * the relay that passes frames on, the reading of an arrow's acceleration, and the thinning of
 * direction readings. Each test builds its own objects, feeds them input and compares the lists
 * that event handlers filled. Where time matters, Advance moves it on, so long waits cost nothing.
 * The UDP test uses real loopback sockets, which Peer opens.
 */
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.App.Server;
using Fletchwise.Device.Diagnosis;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Storage;
using Fletchwise.Game;
using LuProject;

namespace Fletchwise.Device.Tests;

/// <summary>What developers have to look into controllers.</summary>
public sealed class DiagnosisTests
{
    [Fact]
    public void OnlyTheHelperOfThisMachineIsHeard()
    {
        using Socket helper = Peer(), stranger = Peer();
        // The radio needs its port number when it is built, so a socket is bound to find a free
        // one and closed again, as the port would otherwise still be taken.
        var port = ((IPEndPoint)Peer(out var free).LocalEndPoint!).Port;
        free.Dispose();
        using var radio = new BleUDP(new Log(), port, ((IPEndPoint)helper.LocalEndPoint!).Port);
        var heard = new List<string>();
        radio.Connected += () => heard.Add("linked");
        radio.ConnectionFailed += () => heard.Add("lost");
        radio.CharacteristicChanged += frame => heard.Add(Encoding.ASCII.GetString(frame));

        radio.Connect(new BleDevice("TAVRO"));
        var buffer = new byte[8];
        Assert.Equal("M", Encoding.ASCII.GetString(buffer, 0, helper.Receive(buffer)));
        var game = new IPEndPoint(IPAddress.Loopback, port);
        stranger.SendTo("no"u8, game);
        helper.SendTo("f1"u8, game);
        // What was sent on one machine has arrived.
        radio.Advance(0.1);
        Assert.Equal(["linked", "f1"], heard);
        // From here the helper is silent for 65.1 simulated seconds in all, for which a single
        // "lost" is expected.
        radio.Advance(5);
        radio.Advance(0.1);
        radio.Advance(60);
        Assert.Equal(["linked", "f1", "lost"], heard);
    }

    [Fact]
    public void FramesLeaveOnlyForARelayThatWasNamedAndForeignOnesAimWhereNoneIsLinked()
    {
        var radio = new FakeRadio("TAVRO");
        using var game = new GameStage(
            new GameStart { IsStandalone = true, IsForDevelopers = true, Relay = "127.0.0.1", Mouse = new VirtualController() },
            bluetooth: radio);
        game.Stage.Scenes.Add("GameQuiet", static () => { });
        game.Load("GameQuiet").Advance(0.1f);
        var shots = new List<float>();
        game.Find<ShootCheck>().OnGameShoot += shots.Add;
        var relay = BluetoothClient.ins!.client;
        var texts = new List<string>();
        relay.Attach(1, new Channel(texts.Add, static () => { }));
        // One shot comes of these three frames: the x in the second is no number, and the third is
        // complete but carries the sign 2 instead of 0.
        Say("0", "91,7,10,15,123");
        Say("0", "91,7,x");
        Say("2", "91,8,10,15,124");
        Assert.Single(shots);

        game.Find<BluetoothAim>().DoConnect();
        game.Advance(0.2f);
        relay.Attach(1, new Channel(texts.Add, static () => { }));
        radio.Send(85, 10);
        Assert.Contains("""["0","85,10"]""", texts[^1]);
        BluetoothClient.UploadError(["no", "aim"]);
        Assert.Contains(""""func":"showError","args":["no\naim"]"""", texts[^1]);
        // Apart from its numbers this is the frame that gave a shot above; with a controller of
        // the game's own linked, it gives none.
        Say("0", "91,9,10,15,125");
        Assert.Single(shots);

        void Say(string sign, string frame) => relay.Hear(Json.Read<Data>(
            $$"""{"uuid":"","type":1,"func":"receiveData","args":["{{sign}}","{{frame}}"]}""")!);
    }

    [Fact]
    public void ABlockOfAnArrowIsReadWhenTheNextFrameComes()
    {
        using var game = new GameStage(new GameStart { IsStandalone = true, IsForDevelopers = true });
        var (samples, texts) = (new List<float>(), new List<string>());
        var (arrow, check) = (game.Find<BluetoothShoot>(), game.Find<ShootCheck>());
        check.Sampled += samples.Add;
        check.ArrowMeasured += texts.Add;
        // A reading takes six bytes: 1, 2, 0, 3, 64, 0 is heard as minute 1, second 2, millisecond
        // 3 and acceleration 8. With 192 in place of 64 it is -8, with 32 it is 4. The first two
        // frames hold a block of two readings, yet nothing is heard until the third frame comes.
        arrow.handleDataBytes([255, 0, 0, 0, 12, 1, 2, 0, 3, 64, 0]);
        arrow.handleDataBytes([1, 2, 0, 5, 192, 0]);
        Assert.Empty(samples);
        arrow.handleDataBytes([9, 255, 2, 0, 6, 1, 2, 0, 7, 32, 0]);
        Assert.Equal([8, -8], samples);
        Assert.Equal(2, texts.Count);
        Assert.EndsWith("/////////检测到射出的数据////////////：\n加速度：8（采样时间：1分2秒3毫秒)\n/////////检测到射出的数据////////////：\n", texts[0]);
        Assert.Equal("byte=12036401205192\n加速度：8（采样时间：1分2秒3毫秒)\n加速度：-8（采样时间：1分2秒5毫秒)\n", texts[1]);
        arrow.handleDataBytes([7, 255, 2, 0, 6, 1, 2, 0, 7, 32, 0, 0]);
        Assert.Equal(4, samples[^1]);
    }

    [Fact]
    public void OfManyReadingsInNearlyTheSameDirectionTheFirstCounts()
    {
        var fitter = new LuMagneticCalibraterEllipsoidFitting { Calibration = true };
        var corrector = new PointCorrector(fitter);
        var center = new Vector3(1, 2, 3);
        // The angles run from 0.5 to 59.5 one way and from 0.5 to 60.5 the other, in steps of one
        // degree.
        for (var i = 0; i < 3601; i++) fitter.Update(center + Rotation.Euler(i % 60 + 0.5f, i / 60 + 0.5f).Times(Vector3.UnitZ));
        corrector.Update(center); // each has a degree of its own
        Assert.Equal((3601, 2), (fitter.records?.Count, corrector.angleDivisionValue));
        corrector.Update(center);
        // Cells of two degrees leave 30 times 30 of the first 3600 readings, and the last one, at
        // 60.5, has a cell to itself: 901.
        Assert.Equal(901, fitter.records?.Count);
    }

    private static Socket Peer() => Peer(out _);

    /// <summary>
    /// Port 0 lets the system pick a free port. The socket is handed out twice so that a caller can
    /// read its port in one expression and still dispose of it.
    /// </summary>
    private static Socket Peer(out Socket socket)
    {
        socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }
}
