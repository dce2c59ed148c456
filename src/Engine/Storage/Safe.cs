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

    private byte[]? key; // null: not needed yet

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
        using var cipher = new AesGcm(Key(), TagBytes);
        cipher.Decrypt(
            locked.AsSpan(0, NonceBytes), locked.AsSpan(NonceBytes + TagBytes), locked.AsSpan(NonceBytes, TagBytes), bytes);
        return bytes;
    }

    private byte[] Key()
    {
        if (key is not null) return key;

        byte[]? kept = null;
        // Where there is one that can't be read for a moment, another in its place would shut for ever what it has locked.
        try { kept = StoreFile.Patiently(() => File.ReadAllBytes(keyPath)); }
        catch (FileNotFoundException) { /* nothing was locked yet */ }
        if (kept is not { Length: KeyBytes })
        {
            kept = RandomNumberGenerator.GetBytes(KeyBytes);
            PrivateFile.Replace(keyPath, kept);
        }

        return key = kept;
    }
}
