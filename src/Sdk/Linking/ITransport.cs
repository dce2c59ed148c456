using System.Text;

namespace ArclumeSDK.Linking;

/// <summary>One way to a controller. What it tells its <see cref="BluetoothAim_SDK"/> comes on the game's thread.</summary>
internal interface ITransport
{
    /// <summary>How many frames may hold the controller's address.</summary>
    int EarlyFrames => 500;

    /// <summary>What the link rests before the first letter.</summary>
    float LeadSeconds => 2.2f;

    void Connect();

    /// <returns>false: it can't let go just now</returns>
    bool Disconnect();

    /// <returns>false: it can't be sent</returns>
    bool Write(ReadOnlySpan<byte> data);

    bool Write(string text) => Write(Encoding.ASCII.GetBytes(text));
}
