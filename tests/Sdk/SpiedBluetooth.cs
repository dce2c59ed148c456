/*
 * Wraps a radio and its links to record what is written and when, while passing the calls on.
 * Advance drives both the spy's clock and the radio, and each link measures its writes from its
 * last connection. Links share the spy, so the end of a scan on one can list the devices held by
 * all. Tests can also make a link deaf or feed it a frame by hand.
 */
using System.Globalization;
using System.Text;
using ArclumeSDK.Bluetooth;

namespace Fletchwise.Sdk.Tests;

/// <summary>
/// Writes down which letters each link sends, and how many seconds after it stood. As a real radio it goes on finding what is
/// linked already.
/// </summary>
internal sealed class SpiedBluetooth(IBleAdapter radio) : IBleAdapter
{
    private double seconds;

    public List<Link> Links { get; } = [];

    public bool Enabled { get; set; } = true;

    public IBleLink NewLink()
    {
        Links.Add(new Link(this, radio.NewLink()));
        return Links[^1];
    }

    public void Advance(double seconds)
    {
        // Moved before the radio runs, so events raised during this step already see the new time.
        this.seconds += seconds;
        radio.Advance(seconds);
    }

    internal sealed class Link : IBleLink
    {
        private readonly SpiedBluetooth spy;
        private readonly IBleLink link;
        private readonly List<string> told = [];
        private double connectedSeconds;
        /// <summary>
        /// Set when a connection is requested, not when it succeeds; a failure or Disconnect clears
        /// it.
        /// </summary>
        private BleDevice? held; // null: not linked

        public Link(SpiedBluetooth spy, IBleLink link)
        {
            (this.spy, this.link) = (spy, link);
            link.Connected += () => connectedSeconds = spy.seconds;
            // Devices held by any link, this one included, are put ahead of what the radio found.
            link.ScanEnded += found
                => ScanEnded?.Invoke([.. spy.Links.Select(static each => each.held).OfType<BleDevice>(), .. found]);
            link.ConnectionFailed += () => held = null;
            link.CharacteristicChanged += frame =>
            {
                // Hear does not pass through here, so its frames arrive even at a deaf link.
                if (!IsDeaf) CharacteristicChanged?.Invoke(frame);
            };
        }

        public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
        /// <summary>
        /// Listeners attach straight to the inner link, after the constructor's own handler;
        /// connectedSeconds is therefore up to date when they write their first letter.
        /// </summary>
        public event Action? Connected { add => link.Connected += value; remove => link.Connected -= value; }
        public event Action? ConnectionFailed { add => link.ConnectionFailed += value; remove => link.ConnectionFailed -= value; }

        public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

        public IReadOnlyList<GattService> Services => link.Services;

        /// <summary>It still counts as linked, and nothing comes any more.</summary>
        public bool IsDeaf { get; set; }

        /// <summary>As "M 2.2 V 2.5".</summary>
        public string Told => string.Join(' ', told);

        /// <summary>As if the controller had sent it.</summary>
        public void Hear(string hex) => CharacteristicChanged?.Invoke(Convert.FromHexString(hex));

        public void ScanNearby() => link.ScanNearby();

        public void Connect(BleDevice device) => link.Connect(held = device);

        public void Disconnect()
        {
            held = null;
            link.Disconnect();
        }

        public void Subscribe(GattCharacteristic characteristic) => link.Subscribe(characteristic);

        public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data)
        {
            var (letter, after) = (Encoding.ASCII.GetString(data), spy.seconds - connectedSeconds);
            // Noted before the write, so one that throws is still on record. Connected at 3.0 and
            // written at 5.2, an M reads "M 2.2"; the invariant culture keeps the decimal point.
            told.Add(string.Create(CultureInfo.InvariantCulture, $"{letter} {after:0.0}"));
            link.Write(characteristic, data);
        }
    }
}
