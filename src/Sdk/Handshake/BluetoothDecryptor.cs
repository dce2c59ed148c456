using System.Security.Cryptography;
using System.Text;

namespace ArclumeSDK.Handshake;

/// <summary>
/// Proves over one link that both sides hold the same key: one sends four scrambled bytes, the other answers with the plain
/// ones. Every link needs its own, so that no device passes on the word of the one before.
/// </summary>
public sealed class BluetoothDecryptor
{
    /// <summary>Where the store keeps the key.</summary>
    public const string KeyKey = "DeviceKey";

    public const int FrameLength = 7;

    private const int KeyLength = 12;
    private const byte Start = (byte)'Z';
    private const byte End = (byte)']';

    private readonly byte[] key;
    private readonly byte[] decryptExpected = RandomNumberGenerator.GetBytes(4);

    public BluetoothDecryptor(string secretKey)
    {
        key = Encoding.ASCII.GetBytes(secretKey);
        if (key.Length != KeyLength)
            throw new ArgumentException($"The key has {key.Length} characters instead of {KeyLength}. Is it set?");
    }

    /// <summary>The device has proved itself.</summary>
    public bool AUTHOR_IsDecrypt { get; private set; }

    /// <summary>The challenge to the device; the same each time it is asked for.</summary>
    public byte[] AUTHOR_SendReq()
    {
        var frame = Frame(decryptExpected);
        foreach (ref var b in frame.AsSpan(1, 4)) b = Scrambled(b);
        frame[5] = CheckSum(frame.AsSpan(0, 5));
        return frame;
    }

    public void AUTHOR_Decrypt(ReadOnlySpan<byte> answer)
    {
        if (answer.Length != FrameLength || answer[5] != CheckSum(answer[..5])) return;
        AUTHOR_IsDecrypt |= answer[1..5].SequenceEqual(decryptExpected);
    }

    /// <summary>The answer to the other side's challenge; null if it is too short to be one.</summary>
    public byte[]? GetResponse(ReadOnlySpan<byte> challenge)
    {
        if (challenge.Length < FrameLength) return null;

        var answer = Frame(challenge[1..5]);
        foreach (ref var b in answer.AsSpan(1, 4)) b = Unscrambled(b);
        answer[5] = CheckSum(answer.AsSpan(0, 5));
        return answer;
    }

    private static byte[] Frame(ReadOnlySpan<byte> four) => [Start, .. four, 0, End];

    private static byte CheckSum(ReadOnlySpan<byte> bytes)
    {
        byte sum = 0;
        foreach (var b in bytes) sum += b;
        return sum;
    }

    private byte Scrambled(byte b)
    {
        foreach (var k in key) b = (byte)(RotateLeft((byte)(b ^ k), 3) + k);
        return b;
    }

    private byte Unscrambled(byte b)
    {
        for (var i = key.Length - 1; i >= 0; i--) b = (byte)(RotateLeft((byte)(b - key[i]), 5) ^ key[i]);
        return b;
    }

    private static byte RotateLeft(byte b, int bits) => (byte)(b << bits | b >> 8 - bits);
}
