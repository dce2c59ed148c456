using ArclumeSDK.Handshake;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Linking;

/// <summary>A controller has to prove that it knows the key in the settings before anything else that it says counts.</summary>
internal sealed class DeviceProof(string key, Clock clock)
{
    private const int ChallengesInAll = 4;
    private const double ChallengeSeconds = 1;

    private readonly BluetoothDecryptor decryptor = new(key);

    public bool IsGiven => decryptor.AUTHOR_IsDecrypt;

    public void Hear(ReadOnlySpan<byte> frame)
    {
        if (Frame.KindOf(frame) == FrameKind.Authentication) decryptor.AUTHOR_Decrypt(frame);
    }

    /// <summary>Asks until it is given, or was not given in time.</summary>
    public IEnumerator<Wait> Demand(Action<byte[]> send, Action decided)
    {
        for (var left = ChallengesInAll; left > 0 && !IsGiven; left--)
        {
            send(decryptor.AUTHOR_SendReq());
            var due = clock.RealSeconds + ChallengeSeconds;
            yield return Wait.For(() => IsGiven || clock.RealSeconds >= due);
        }

        decided();
    }
}
