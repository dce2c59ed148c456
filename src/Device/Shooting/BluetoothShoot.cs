using System.Buffers.Binary;
using ArclumeSDK.Protocol;
using Fletchwise.Device.Diagnosis;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Shooting;

/// <summary>An early arrow that measures how it is shot: it sends blocks of samples, over a link of its own.</summary>
public sealed class BluetoothShoot : Component
{
    private const string targetDeviceName = "Vquill_202105";
    private const string ReceiveStart = "5", BlockStart = "B";
    private const float RestSeconds = 1, BlockStartSeconds = 2.5f;
    private const byte BlockMark = 255, AxisY = 2;
    private const int HeadBytes = 5;

    private static readonly Slot<BluetoothShoot?> sole = new(static () => null);

    private readonly List<byte> dataBytes = [];
    private int dataGetLen;
    private bool dataGetting; // a block is being collected

    /// <summary>null: no developer has asked for it</summary>
    public static BluetoothShoot? ins { get => sole.Value; private set => sole.Value = value; }

    public BluetoothStatusEnum status => Link.Status;

    private LinkKeeper Link => field ??= GameObject.Add(new LinkKeeper
    {
        Choose = static found => found.FirstOrDefault(static device => device.Name == targetDeviceName),
        Heard = Hear,
        ScansInAll = 1,
        Awaken = () => Start(BeginToReceive()),
    });

    /// <summary>Connects, or disconnects.</summary>
    public void DoConnect() => Link.Toggle();

    public void WriteData(string text) => Link.Write(text);

    /// <summary>A frame, which can hold a block, a part of one, or how full the battery is.</summary>
    public void handleDataBytes(ReadOnlySpan<byte> bytes)
    {
        if (dataGetting) Collect(bytes);
        else if (bytes.Length > HeadBytes - 1 && (bytes[0] == BlockMark || bytes[1] == BlockMark && bytes[2] == AxisY))
        {
            dataGetLen = BinaryPrimitives.ReadInt16BigEndian(bytes[3..]);
            dataGetting = dataGetLen > 0;
            if (dataGetting) Collect(bytes[HeadBytes..]);
        }
        else if (Frame.KindOf(bytes) == FrameKind.Battery) Log.Info($"{targetDeviceName}: {bytes[0]} %");
    }

    protected override void OnCreated()
    {
        ins = this;
        Link.StatusChanged += _ =>
        {
            dataGetting = false;
            dataBytes.Clear();
        };
    }

    private void Hear(ReadOnlySpan<byte> frame)
    {
        BluetoothClient.UploadData(BluetoothClient.Shot, frame);
        handleDataBytes(frame);
    }

    private IEnumerator<Wait> BeginToReceive()
    {
        yield return Wait.RealSeconds(RestSeconds);
        WriteData(ReceiveStart);
        yield return Wait.RealSeconds(BlockStartSeconds);
        WriteData(BlockStart);
    }

    /// <summary>A block is whole when one byte more has come; what follows in that frame belongs to nothing.</summary>
    private void Collect(ReadOnlySpan<byte> bytes)
    {
        foreach (var next in bytes)
        {
            if (dataBytes.Count < dataGetLen)
            {
                dataBytes.Add(next);
                continue;
            }

            dataGetting = false;
            byte[] block = [.. dataBytes];
            dataBytes.Clear();
            ShootCheck.ins?.OnDataReceived(block);
            return;
        }
    }
}
