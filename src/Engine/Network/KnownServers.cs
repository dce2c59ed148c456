using System.Collections.Concurrent;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Fletchwise.Engine.Network;

/// <summary>
/// Servers that nobody vouches for, as a friend's: whoever answers at the first visit has to answer at all later ones.
/// </summary>
public static class KnownServers
{
    // Kept in place of a fingerprint: whoever once had a real certificate may not come with a self-made one later.
    private const string IsVouchedFor = "vouched for";

    // Not each game's own: certificates are checked on threads that have no stage.
    private static readonly ConcurrentDictionary<string, string> Fingerprints = new(StringComparer.OrdinalIgnoreCase);
    private static readonly ConcurrentDictionary<string, bool> Strangers = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="address">as "https://attic:11432"; counts for all that is fetched there, by whatever protocol</param>
    /// <param name="fingerprint">of an earlier run; empty: the next visit is the first</param>
    public static void Add(string address, string fingerprint)
    {
        Fingerprints[new Uri(address).Authority] = fingerprint;
        Strangers.TryRemove(new Uri(address).Authority, out _);
    }

    /// <summary>To be kept for later runs. Empty: it was not visited yet.</summary>
    public static string FingerprintOf(string address) => Fingerprints.GetValueOrDefault(new Uri(address).Authority, "");

    /// <returns>the certificate that the server has made for itself; null: it has none, or was not visited yet</returns>
    public static string? SelfMadeOf(string address)
        => FingerprintOf(address) is { Length: > 0 } fingerprint and not IsVouchedFor ? fingerprint : null;

    /// <summary>It came with another certificate than at the first visit, and neither is vouched for.</summary>
    public static bool IsStranger(string address) => Strangers.ContainsKey(new Uri(address).Authority);

    internal static bool Accepts(Uri address, X509Certificate? certificate, SslPolicyErrors errors)
    {
        if (errors == SslPolicyErrors.None)
        {
            Fingerprints.TryUpdate(address.Authority, IsVouchedFor, "");
            return true;
        }

        if (certificate is null) return false;
        var shown = Convert.ToHexString(SHA256.HashData(certificate.GetRawCertData()));
        // Several lines may be the first at the same moment.
        Fingerprints.TryUpdate(address.Authority, shown, "");
        if (!Fingerprints.TryGetValue(address.Authority, out var known)) return false;
        if (known == shown) Strangers.TryRemove(address.Authority, out _);
        else if (known != IsVouchedFor) Strangers[address.Authority] = true;
        return known == shown;
    }
}
