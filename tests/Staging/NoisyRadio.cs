using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;

namespace Fletchwise.Staging;

/// <summary>A radio in a bad place: between the frames comes nonsense, and some frames lose their end.</summary>
public sealed class NoisyRadio(IBleAdapter radio, int seed = 7) : IBleAdapter
{
    private readonly Random chance = new(seed);

    public bool Enabled => radio.Enabled;
    public bool NeedsPauses => radio.NeedsPauses;

    /// <summary>Some frames look right, and are not.</summary>
    public bool Lies { get; set; }

    public IBleLink NewLink() => new NoisyLink(radio.NewLink(), this);

    public void Advance(double seconds) => radio.Advance(seconds);

    private sealed class NoisyLink : IBleLink
    {
        private readonly IBleLink link;
        private readonly NoisyRadio radio;
        private readonly Random chance;
        private readonly byte[] noise = new byte[64];

        public NoisyLink(IBleLink link, NoisyRadio radio)
        {
            (this.link, this.radio, chance) = (link, radio, radio.chance);
            link.CharacteristicChanged += Hear;
        }

        public event Action<IReadOnlyList<BleDevice>>? ScanEnded
        {
            add => link.ScanEnded += value;
            remove => link.ScanEnded -= value;
        }

        public event Action? Connected { add => link.Connected += value; remove => link.Connected -= value; }
        public event Action? ConnectionFailed { add => link.ConnectionFailed += value; remove => link.ConnectionFailed -= value; }
        public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

        public IReadOnlyList<GattService> Services => link.Services;

        public void ScanNearby() => link.ScanNearby();
        public void Connect(BleDevice device) => link.Connect(device);
        public void Disconnect() => link.Disconnect();
        public void Subscribe(GattCharacteristic characteristic) => link.Subscribe(characteristic);
        public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data) => link.Write(characteristic, data);

        private void Hear(ReadOnlySpan<byte> frame)
        {
            if (chance.Next(20) == 0)
            {
                chance.NextBytes(noise);
                CharacteristicChanged?.Invoke(noise.AsSpan(0, chance.Next(noise.Length)));
            }

            CharacteristicChanged?.Invoke(Disturbed(frame));
        }

        private ReadOnlySpan<byte> Disturbed(ReadOnlySpan<byte> frame)
        {
            if (chance.Next(50) == 0) return frame[..chance.Next(frame.Length)];
            if (!radio.Lies || chance.Next(50) > 0) return frame;
            frame.CopyTo(noise);
            noise[chance.Next(frame.Length)] = (byte)chance.Next(256);
            return noise.AsSpan(0, frame.Length);
        }
    }
}
