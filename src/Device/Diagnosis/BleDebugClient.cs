using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>What the relay of <see cref="BluetoothClient"/> sees of the game.</summary>
public sealed class BleDebugClient : KdEntity
{
    protected override CallTable Calls => field ??= new() { { nameof(receiveData), receiveData } };

    /// <param name="byteStrList">the bytes of a frame, as "91,7,50"</param>
    private static void receiveData(string sign, string byteStrList)
    {
        var parts = byteStrList.Split(',');
        var frame = new byte[parts.Length];
        var isSound = byte.TryParse(sign, out var kind);
        for (var i = 0; i < frame.Length; i++) isSound &= byte.TryParse(parts[i], out frame[i]);
        if (isSound) BluetoothClient.Dispatch(kind, frame);
        else Stage.Current.Log.Warning($"The relay sent no frame: {sign} {byteStrList}");
    }
}
