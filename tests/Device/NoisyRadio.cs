/*
 * Wraps a Bluetooth adapter and spoils what its links receive. NewLink puts a NoisyLink around
 * each link of the inner radio; scans, connections and writes pass straight through, while
 * received frames go through Hear, which may put noise before a frame or cut it short.
 */
using ArclumeSDK.Bluetooth;

namespace Fletchwise.Device.Tests;

/// <summary>A radio in a bad place: between the frames comes nonsense, and some frames lose their end.</summary>
internal sealed class NoisyRadio(IBleAdapter radio) : IBleAdapter
{
    /// <summary>
    /// The fixed seed repeats the same disturbances as long as frames arrive in the same order. All
    /// links draw from this one sequence, so traffic on one changes what another gets.
    /// </summary>
    private readonly Random chance = new(7);

    public bool Enabled => radio.Enabled;
    public bool NeedsPauses => radio.NeedsPauses;

    public IBleLink NewLink() => new NoisyLink(radio.NewLink(), chance);

    public void Advance(double seconds) => radio.Advance(seconds);

    private sealed class NoisyLink : IBleLink
    {
        private readonly IBleLink link;
        private readonly Random chance;
        /// <summary>
        /// Reused for each burst of noise, so a listener that keeps the bytes after its call has to
        /// copy them.
        /// </summary>
        private readonly byte[] noise = new byte[64];

        public NoisyLink(IBleLink link, Random chance)
        {
            (this.link, this.chance) = (link, chance);
            link.CharacteristicChanged += Hear;
        }

        public event Action<IReadOnlyList<BleDevice>>? ScanEnded
        {
            add => link.ScanEnded += value;
            remove => link.ScanEnded -= value;
        }

        public event Action? Connected { add => link.Connected += value; remove => link.Connected -= value; }
        public event Action? ConnectionFailed { add => link.ConnectionFailed += value; remove => link.ConnectionFailed -= value; }
        /// <summary>
        /// Raised by Hear alone. The other events hand their listeners directly to the inner link.
        /// </summary>
        public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

        public IReadOnlyList<GattService> Services => link.Services;

        public void ScanNearby() => link.ScanNearby();
        public void Connect(BleDevice device) => link.Connect(device);
        public void Disconnect() => link.Disconnect();
        public void Subscribe(GattCharacteristic characteristic) => link.Subscribe(characteristic);
        public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data) => link.Write(characteristic, data);

        /// <summary>
        /// About one frame in twenty is preceded by 0 to 63 bytes of noise. Of the frames of 27
        /// bytes about one in fifty is cut to 0 to 26 bytes; other lengths arrive whole.
        /// </summary>
        private void Hear(ReadOnlySpan<byte> frame)
        {
            if (chance.Next(20) == 0)
            {
                chance.NextBytes(noise);
                CharacteristicChanged?.Invoke(noise.AsSpan(0, chance.Next(noise.Length)));
            }

            // The address comes once a link, and a player who lost it would press the button again.
            CharacteristicChanged?.Invoke(frame.Length == 27 && chance.Next(50) == 0 ? frame[..chance.Next(27)] : frame);
        }
    }
}
