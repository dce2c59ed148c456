using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>
/// Plays a line of text as notes. Each word takes one step: "c4", "f#4", "-" rest, "c4+e4" chord, "g4:3" three steps long.
/// </summary>
public static class Tune
{
    // Semitones from c; a blank stands for the black key, which is written as a sharp.
    private const string Keys = "c d ef g a b";

    private readonly record struct Word(string[] Notes, int Steps)
    {
        public static Word Parse(string text)
        {
            var parts = text.Split(':');
            return new(parts[0] == "-" ? [] : parts[0].Split('+'), parts.Length > 1 ? int.Parse(parts[1]) : 1);
        }
    }

    public static Signal Play(Dice dice, string notes, double stepSeconds, Instrument instrument, double tailSeconds = 1.5)
    {
        var words = Parse(notes);
        var signal = Signal.Silence(words.Sum(word => word.Steps) * stepSeconds + tailSeconds);
        Write(dice, words, stepSeconds, instrument, (note, at, touch) => signal.Add(note, at, touch));
        return signal;
    }

    /// <summary>Adds a line to a loop and repeats it until the end; notes that ring past it go on at the beginning.</summary>
    public static Signal Line(
        this Signal loop, Dice dice, string notes, double stepSeconds, Instrument instrument, double gain = 1)
    {
        var words = Parse(notes);
        var times = loop.Seconds / (words.Sum(word => word.Steps) * stepSeconds);
        var count = (int)Math.Round(times);
        if (Math.Abs(times - count) > 0.001)
            throw new ArgumentException($"The line fits {times:0.00} times into the loop, not a whole number: {notes}");
        var all = Enumerable.Repeat(words, count).SelectMany(line => line);
        Write(dice, all, stepSeconds, instrument, (note, at, touch) => loop.AddAround(note, at, gain * touch));
        return loop;
    }

    private static Word[] Parse(string notes) => [.. notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Word.Parse)];

    private static void Write(
        Dice dice, IEnumerable<Word> words, double stepSeconds, Instrument instrument, Action<Signal, double, double> add)
    {
        var played = new Dictionary<(string, int), Signal>();
        double at = 0;
        foreach (var word in words)
        {
            var touch = word.Notes.Length == 0 ? 0 : dice.Range(0.85, 1);
            foreach (var name in word.Notes)
            {
                if (!played.TryGetValue((name, word.Steps), out var note))
                    played[(name, word.Steps)] = note = instrument(dice, Hz(name), word.Steps * stepSeconds);
                add(note, at, touch);
            }
            at += word.Steps * stepSeconds;
        }
    }

    private static double Hz(string name)
    {
        var octave = name[^1] - '0';
        var key = Keys.IndexOf(name[0]) + (name[1] == '#' ? 1 : 0) + 12 * octave;
        return 440 * Math.Pow(2, (key - 57) / 12.0);
    }
}
