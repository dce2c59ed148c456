using System.Security.Cryptography;
using System.Text;

namespace Fletchwise.Engine.Storage;

/// <summary>
/// Locks texts so that only this user of this machine can open them. Windows keeps the key itself; elsewhere it lies in a file
/// that nobody else may read.
/// </summary>
/// <param name="keyPath">of that file, which is made when it is first needed</param>
internal sealed class Safe(string keyPath)
{
    private const string Mark = "locked:";
    private const int KeyBytes = 32, NonceBytes = 12, TagBytes = 16;

    private readonly PrivateFile keyFile = new(keyPath);
    private byte[]? key; // null: not needed yet, or not there
    private byte[]? newKey; // null: it lies in its file

    /// <summary>The key is there, but can't be read now: what it has locked is not lost.</summary>
    public bool IsStuck => keyFile.IsUnread && key is null;

    public string Lock(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        return Mark + Convert.ToBase64String(OperatingSystem.IsWindows()
            ? ProtectedData.Protect(bytes, null, DataProtectionScope.CurrentUser)
            : Encrypt(bytes));
    }

    /// <summary>What was never locked comes back as it is: older games wrote it so.</summary>
    /// <returns>null: somebody else locked it, or the key is gone</returns>
    public string? Open(string text)
    {
        if (!text.StartsWith(Mark, StringComparison.Ordinal)) return text;
        try
        {
            var bytes = Convert.FromBase64String(text[Mark.Length..]);
            return Encoding.UTF8.GetString(OperatingSystem.IsWindows()
                ? ProtectedData.Unprotect(bytes, null, DataProtectionScope.CurrentUser)
                : Decrypt(bytes));
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException or IOException
            or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Has to be done before anything that it has locked takes its place. From any thread.</summary>
    public void KeepKey()
    {
        if (newKey is not { } made) return;

        keyFile.Replace(made);
        newKey = null;
    }

    private byte[] Encrypt(byte[] bytes)
    {
        var locked = new byte[NonceBytes + TagBytes + bytes.Length];
        var nonce = locked.AsSpan(0, NonceBytes);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(Key(), TagBytes);
        cipher.Encrypt(nonce, bytes, locked.AsSpan(NonceBytes + TagBytes), locked.AsSpan(NonceBytes, TagBytes));
        return locked;
    }

    private byte[] Decrypt(byte[] locked)
    {
        var bytes = new byte[Math.Max(0, locked.Length - NonceBytes - TagBytes)];
        // Patiently once: the game stands still meanwhile.
        var kept = KeptKey(IsStuck ? 1 : SleepyDisk.Tries) ?? throw new CryptographicException("There is no key");
        using var cipher = new AesGcm(kept, TagBytes);
        cipher.Decrypt(
            locked.AsSpan(0, NonceBytes), locked.AsSpan(NonceBytes + TagBytes), locked.AsSpan(NonceBytes, TagBytes), bytes);
        return bytes;
    }

    /// <summary>Makes one where none can be read.</summary>
    private byte[] Key() => KeptKey(SleepyDisk.Tries) ?? (key = newKey = RandomNumberGenerator.GetBytes(KeyBytes));

    /// <returns>null: there is none, or none that can be read</returns>
    private byte[]? KeptKey(int tries)
    {
        if (key is not null) return key;

        try { key = keyFile.Read(tries) is { Length: KeyBytes } kept ? kept : null; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { /* it is stuck */ }
        return key;
    }
}
