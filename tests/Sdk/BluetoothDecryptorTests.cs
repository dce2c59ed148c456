/*
 * Checks the handshake by which a device proves that it holds the host's key: the host makes a
 * request, the device answers it, and the host accepts or rejects the answer.
 */
using ArclumeSDK.Handshake;

namespace Fletchwise.Sdk.Tests;

public sealed class BluetoothDecryptorTests
{
    private readonly BluetoothDecryptor host = new("twelve-chars");

    [Theory]
    [InlineData("twelve-chars", 0, true)]
    [InlineData("twelve-chars", 1, false)]
    [InlineData("Twelve-chars", 0, false)]
    public void ADeviceProvesThatItHoldsTheKey(string key, byte wrongCheck, bool passes)
    {
        var answer = new BluetoothDecryptor(key).GetResponse(host.AUTHOR_SendReq()) ?? [];
        // Adding 1 spoils a single byte of a right answer. A missing answer would be empty and
        // fail here.
        answer[5] += wrongCheck;

        host.AUTHOR_Decrypt(answer);
        Assert.Equal(passes, host.AUTHOR_IsDecrypt);
    }

    [Fact]
    public void AnAnswerIsWorthNothingOnTheNextLink()
    {
        var answer = host.GetResponse(host.AUTHOR_SendReq());
        var next = new BluetoothDecryptor("twelve-chars");
        // The key is the same, but the answer belongs to the request of another instance.
        next.AUTHOR_Decrypt(answer);
        Assert.False(next.AUTHOR_IsDecrypt);
    }

    [Fact]
    public void AShortFrameIsNoChallengeAndNoAnswer()
    {
        host.AUTHOR_Decrypt([]);
        Assert.Null(host.GetResponse("Z"u8));
        Assert.False(host.AUTHOR_IsDecrypt);
        Assert.Throws<ArgumentException>(() => new BluetoothDecryptor(""));
    }
}
