/*
 * Sends commands as text over local UDP to a helper program and hands on its frames as if a radio
 * had received them; one object is both adapter and link. ScanNearby and Connect leave their
 * answers to Advance, which ends a search, reads the waiting frames, raises the events and gives
 * up after a silence. The socket is made by the first SendMsg, so nothing can be received before
 * something was sent.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>
/// Stands in for the radio on a developer's machine: a helper program there passes on the frames of one controller.
/// </summary>
public sealed class BleUDP(Log log, int myPort = 8001, int targetPort = 8000) : IBleAdapter, IBleLink, IDisposable
{
    private const double SilenceSeconds = 5;
    private const int LongestFrame = 1024;

    private static readonly GattService Controller = new("0000fff0", [new("0000fff1", "0000fff0"), new("0000fff2", "0000fff0")]);

    private readonly IPEndPoint helper = new(IPAddress.Loopback, targetPort);
    private readonly byte[] frame = new byte[LongestFrame];
    private Socket? client; // null: not needed yet
    private bool isSearching, isConnecting, isLinked;
    private double noneMsgTime;

    public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
    public event Action? Connected;
    public event Action? ConnectionFailed;
    public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

    public bool Enabled => true;

    public IReadOnlyList<GattService> Services => isLinked ? [Controller] : [];

    public IBleLink NewLink() => this;

    public void ScanNearby() => isSearching = true;

    /// <summary>
    /// The link doesn't stand yet: the first frame that Advance reads makes it. The silence is
    /// counted from here, as the time also runs on while nobody is connected.
    /// </summary>
    public void Connect(BleDevice device)
    {
        (isConnecting, isLinked, noneMsgTime) = (true, false, 0);
        SendMsg(Command.Mac);
    }

    public void Disconnect() => isSearching = isConnecting = isLinked = false;

    /// <summary>The helper passes on everything.</summary>
    public void Subscribe(GattCharacteristic characteristic) { }

    public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data) => SendMsg(Encoding.UTF8.GetString(data));

    public void Advance(double seconds)
    {
        if (isSearching)
        {
            // Cleared before the event, so that a listener who searches again at once is answered
            // by the next Advance.
            isSearching = false;
            // It doesn't tell which model it is: the player has it in his hands.
            ScanEnded.Tell([new("TAVRO"), .. BluetoothDeviceConfig.deviceList.Select(static name => new BleDevice(name))]);
        }

        noneMsgTime += seconds;
        while (Receive() is var length and > 0)
        {
            // Frames that nobody is connected for are still taken from the socket, but dropped.
            if (!isConnecting && !isLinked) continue;
            noneMsgTime = 0;
            if (isConnecting)
            {
                (isConnecting, isLinked) = (false, true);
                // The flags are changed first, so that listeners already find the service in
                // Services. The frame that made the link is then passed on like the others.
                Connected.Tell();
            }

            // The span lies over the one shared buffer, which the next Receive overwrites: a
            // listener must copy what it wants to keep.
            CharacteristicChanged?.Invoke(frame.AsSpan(0, length));
        }

        if (noneMsgTime <= SilenceSeconds || !isConnecting && !isLinked) return;
        // Comes before the event: a listener may connect again at once, and its new flags must not
        // be wiped out.
        Disconnect();
        ConnectionFailed.Tell();
    }

    public void Dispose() => client?.Dispose();

    private void SendMsg(string text)
    {
        log.Info("sendMsgToBle: " + text);
        if (client is null)
        {
            client = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            client.Bind(new IPEndPoint(IPAddress.Loopback, myPort));
        }

        client.SendTo(Encoding.UTF8.GetBytes(text), helper);
    }

    /// <returns>the length of the next frame; 0: none waits</returns>
    private int Receive()
    {
        // Asking for Available first keeps an empty socket from throwing. A datagram that is empty
        // or from another sender is skipped and the next one tried, because a 0 returned here
        // would end the loop in Advance.
        while (client is { Available: > 0 })
        {
            EndPoint sender = helper;
            try
            {
                var length = client.ReceiveFrom(frame, ref sender);
                // Anybody on this machine can write here, and only one is asked to.
                if (length > 0 && sender.Equals(helper)) return length;
            }
            catch (SocketException nobody) { log.Info("The helper is not there: " + nobody.Message); }
        }

        return 0;
    }
}
