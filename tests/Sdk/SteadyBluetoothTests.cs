/*
 * Checks that SteadyBluetooth keeps a radio's exceptions from its caller and turns them into a
 * failed link and one logged error. BadRadio, which is adapter and link in one, throws at the duty
 * a test names. NewLink writes the events into one list, so a test compares both their order and
 * their number. Time moves only through Advance.
 */
using ArclumeSDK.Bluetooth;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Sdk.Tests;

public sealed class SteadyBluetoothTests
{
    private readonly Log log = new();
    private readonly List<string> heard = [];

    /// <summary>
    /// The empty fault matches no duty: nothing throws and nothing is logged, yet the scan must
    /// still fail within 25 seconds.
    /// </summary>
    [Theory]
    [InlineData("")] // it only never answers
    [InlineData("NewLink")]
    [InlineData("ScanNearby")]
    [InlineData("Advance")]
    public void AScanAlwaysEnds(string fault)
    {
        var radio = new SteadyBluetooth(new BadRadio(fault), log);
        NewLink(radio).ScanNearby();
        for (var second = 0; second < 25; second++) radio.Advance(1);
        Assert.Equal(["failed"], heard);
        // A radio that throws at Advance may do so at each of the 25 steps, but one error is
        // logged.
        Assert.Equal(fault.Length > 0 ? 1 : 0, log.ErrorCount);
    }

    [Theory]
    [InlineData("Connect")]
    [InlineData("Services")]
    [InlineData("Subscribe")]
    [InlineData("Write")]
    [InlineData("Disconnect")]
    public void ALinkIsLostWhateverTheRadioFailsAt(string fault)
    {
        var bad = new BadRadio(fault) { Answers = true };
        var radio = new SteadyBluetooth(bad, log);
        var link = NewLink(radio);
        var characteristic = new GattCharacteristic("1", "2");
        // Attached after the handler in NewLink, so "connected" is in the list before one of these
        // duties throws.
        link.Connected += () =>
        {
            _ = link.Services;
            link.Subscribe(characteristic);
            link.Write(characteristic, "b");
        };
        link.Connect(new("TAVRO"));
        radio.Advance(0.1);
        radio.Advance(0.1);
        // A fault in Connect comes before any connection. One in Disconnect has not struck yet, as
        // that call follows below.
        string[] expected = fault switch { "Connect" => ["failed"], "Disconnect" => ["connected"], _ => ["connected", "failed"] };
        Assert.Equal(expected, heard);

        // For the Disconnect case this is where the radio throws, and the exception must not get
        // out. In the other cases the count has to stay at one for a further minute.
        link.Disconnect();
        radio.Advance(60);
        Assert.Equal(1, log.ErrorCount);
    }

    private IBleLink NewLink(SteadyBluetooth radio)
    {
        var link = radio.NewLink();
        link.ScanEnded += _ => heard.Add("found");
        link.Connected += () => heard.Add("connected");
        link.ConnectionFailed += () => heard.Add("failed");
        return link;
    }

    /// <summary>Throws at one of its duties.</summary>
    private sealed class BadRadio(string fault) : IBleAdapter, IBleLink
    {
        private bool isAsked;

        /// <summary>
        /// Empty accessors, since this radio never raises the event; a scan gets no answer from it.
        /// </summary>
        public event Action<IReadOnlyList<BleDevice>>? ScanEnded { add { } remove { } }
        public event Action? Connected;
        public event Action? ConnectionFailed { add { } remove { } }
        public event Action<ReadOnlySpan<byte>>? CharacteristicChanged { add { } remove { } }

        public bool Answers { get; init; }
        public bool Enabled => true;

        public IReadOnlyList<GattService> Services
        {
            get
            {
                Do("Services");
                return [];
            }
        }

        /// <summary>
        /// Hands out itself, so the fault chosen for the adapter also covers the link.
        /// </summary>
        public IBleLink NewLink()
        {
            Do("NewLink");
            return this;
        }

        public void Advance(double seconds)
        {
            Do("Advance");
            if (!isAsked) return;
            // Cleared before the event, so one Connect brings one Connected however often time
            // advances.
            isAsked = false;
            Connected?.Invoke();
        }

        public void ScanNearby() => Do("ScanNearby");

        public void Connect(BleDevice device)
        {
            // Throws before the request is noted, so a failed Connect is not answered later.
            Do("Connect");
            isAsked = Answers;
        }

        public void Disconnect() => Do("Disconnect");
        public void Subscribe(GattCharacteristic characteristic) => Do("Subscribe");
        public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data) => Do("Write");

        /// <summary>
        /// The fault must match a duty's name exactly; any other text leaves the radio working.
        /// </summary>
        private void Do(string duty)
        {
            if (duty == fault) throw new IOException($"{duty} failed");
        }
    }
}
