/*
 * Wraps a Bluetooth adapter and spoils the one step that finds StepsLeft at zero. The links made
 * by NewLink count down the same StepsLeft: commands in Write, answers and subscriptions in
 * Answer, frames in Hear. Late answers and the breaking of a link wait in the radio's list until
 * Advance runs them. Late frames and commands don't go there; the link holds them until the next
 * one has passed.
 */
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace Fletchwise.Staging.Setbacks;

/// <summary>A radio on which all goes well but one step: a frame, a command, or an answer of the system.</summary>
public sealed class StumblingRadio(IBleAdapter radio, Stumble how) : IBleAdapter
{
    // Of the hundred in a second that tell how a bow is held, few are worth a try.
    private const int MotionsPerStep = 97;

    private const double LateSeconds = 25; // nobody waits so long for an answer

    internal const string Refusal = "The system refuses a command";

    /// <summary>
    /// Due is on the clock that Advance adds up: an answer held back at 10 seconds is due at 35,
    /// and a due of 0 means the next look through the list.
    /// </summary>
    private readonly List<(double Due, Action Answer)> late = [];
    private double seconds;
    private int motions;

    /// <summary>So many steps still go well.</summary>
    public int StepsLeft { get; set; } = int.MaxValue;

    public bool Enabled => radio.Enabled;
    public bool NeedsPauses => radio.NeedsPauses;

    public IBleLink NewLink() => new Link(this, radio.NewLink(), how);

    public void Advance(double seconds)
    {
        radio.Advance(seconds);
        this.seconds += seconds;
        // Goes through a copy, as an answer may put a new entry into the list; each is taken out
        // before it runs, so that it doesn't come again.
        foreach (var (due, answer) in late.ToArray())
        {
            if (due > this.seconds) continue;
            late.Remove((due, answer));
            answer();
        }
    }

    private sealed class Link : IBleLink
    {
        private readonly StumblingRadio radio;
        private readonly IBleLink link;
        private readonly Stumble how;
        private byte[]? lateFrame, lateCommand; // null: none is on its way
        private bool isBare; // the device's services were not told

        public Link(StumblingRadio radio, IBleLink link, Stumble how)
        {
            (this.radio, this.link, this.how) = (radio, link, how);
            link.ScanEnded += found => Answer(() => ScanEnded?.Invoke(found), () => ScanEnded?.Invoke([]));
            link.Connected += () => Answer(() => Connected?.Invoke(), () =>
            {
                // Nothing sets this back, so the link shows no services from now on.
                isBare = true;
                Connected?.Invoke();
            });
            link.ConnectionFailed += () => ConnectionFailed?.Invoke();
            link.CharacteristicChanged += Hear;
        }

        public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
        public event Action? Connected;
        public event Action? ConnectionFailed;
        public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

        public IReadOnlyList<GattService> Services => isBare ? [] : link.Services;

        public void ScanNearby() => link.ScanNearby();
        public void Connect(BleDevice device) => link.Connect(device);
        public void Disconnect() => link.Disconnect();

        public void Subscribe(GattCharacteristic characteristic)
            => Answer(() => link.Subscribe(characteristic), static () => { });

        public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data)
        {
            var isDue = radio.StepsLeft-- == 0;
            for (var times = !isDue ? 1 : how == Stumble.Twice ? 2 : 0; times > 0; times--) link.Write(characteristic, data);
            // A held command goes out after the one that follows it: A held, then B, gives B, A.
            // If none follows, A isn't sent.
            if (lateCommand is { } before) link.Write(characteristic, before);
            lateCommand = isDue && how == Stumble.Late ? data.ToArray() : null;
            // Unlike a refused answer or frame, a refused command throws and leaves the link up.
            if (isDue && how == Stumble.Refused) throw new IOException(Refusal);
        }

        private void Answer(Action whole, Action cut)
        {
            if (radio.StepsLeft-- != 0)
            {
                whole();
                return;
            }

            // Lost has no case here: neither action runs.
            switch (how)
            {
                case Stumble.Twice:
                    whole();
                    whole();
                    break;
                case Stumble.Late: radio.late.Add((radio.seconds + LateSeconds, whole)); break;
                case Stumble.Cut or Stumble.Wrong: cut(); break;
                case Stumble.Refused: radio.late.Add((0, Break)); break;
            }
        }

        private void Hear(ReadOnlySpan<byte> frame)
        {
            // Motion frames 0, 97, 194 and so on count as steps, and so does each frame of another
            // kind; the rest pass without touching StepsLeft.
            var isStep = Frame.KindOf(frame) != FrameKind.Motion || radio.motions++ % MotionsPerStep == 0;
            var isDue = isStep && radio.StepsLeft-- == 0;
            for (var times = !isDue ? 1 : how == Stumble.Twice ? 2 : 0; times > 0; times--) CharacteristicChanged?.Invoke(frame);
            if (lateFrame is { } before) CharacteristicChanged?.Invoke(before);
            lateFrame = isDue && how == Stumble.Late ? frame.ToArray() : null;
            if (!isDue) return;
            switch (how)
            {
                case Stumble.Cut: CharacteristicChanged?.Invoke(frame[..(frame.Length / 2)]); break;
                case Stumble.Wrong:
                    var wrong = frame.ToArray();
                    // Flips the lowest bit of one byte near the middle: index 2 of 5 bytes, index
                    // 3 of 9.
                    wrong[(frame.Length - 1) / 2 - (frame.Length > 5 ? 1 : 0)] ^= 1;
                    CharacteristicChanged?.Invoke(wrong);
                    break;
                case Stumble.Refused: radio.late.Add((0, Break)); break;
            }
        }

        private void Break()
        {
            // Runs from Advance, outside the callback in which the step fell due.
            link.Disconnect();
            ConnectionFailed?.Invoke();
        }
    }
}
