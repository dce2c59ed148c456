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
    // Kept in place of a fingerprint: who once had a real certificate may not come with a self-made one later.
    private const string IsVouchedFor = "vouched for";

    private static readonly ConcurrentDictionary<string, string> Fingerprints = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="address">as "https://attic:11432"; counts for all that is fetched there, by whatever protocol</param>
    /// <param name="fingerprint">of an earlier run; empty: the next visit is the first</param>
    public static void Add(string address, string fingerprint) => Fingerprints[new Uri(address).Authority] = fingerprint;

    /// <summary>To be kept for later runs. Empty: it was not visited yet.</summary>
    public static string FingerprintOf(string address) => Fingerprints.GetValueOrDefault(new Uri(address).Authority, "");

    internal static bool Accepts(Uri address, X509Certificate? certificate, SslPolicyErrors errors)
    {
        if (errors == SslPolicyErrors.None)
        {
            Fingerprints.TryUpdate(address.Authority, IsVouchedFor, "");
            return true;
        }

        if (certificate is null || !Fingerprints.TryGetValue(address.Authority, out var known)) return false;
        var shown = Convert.ToHexString(SHA256.HashData(certificate.GetRawCertData()));
        return known == shown || (known == "" && Fingerprints.TryUpdate(address.Authority, shown, ""));
    }
}
