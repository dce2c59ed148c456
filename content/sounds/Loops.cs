using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;
using static Fletchwise.Engine.Sound.Synthesis.Instruments;

namespace Fletchwise.Content.Sounds;

/// <summary>Ambience and music. They end where they begin: steady tones fit in whole cycles, noise fades into itself.</summary>
internal static class Loops
{
    /// <summary>Soft wind, leaves and a few insects. Birds are single sounds, played now and then over it.</summary>
    public static Signal Meadow(Dice dice)
    {
        const double Length = 12;
        var gusts = Ramp.Drift(dice, Length, 0.6, 0.35, 1);
        var wind = Pink(dice, Length + 1).Band(320, 0.5).Loop(1).Shape(gusts);
        var leaves = Noise(dice, Length + 1).Band(3600, 0.6).Loop(1).Shape(gusts).Shape(gusts);
        return wind.Add(leaves, gain: 0.07).Add(Crickets(dice, Length, 5200, 46, 0.9), gain: 0.012);
    }

    /// <summary>Small waves that lap at the bank one after another, and a light wind in the reeds.</summary>
    public static Signal Lake(Dice dice)
    {
        const double Length = 12;
        const int Waves = 8;
        var wind = Pink(dice, Length + 1).Band(420, 0.5).Loop(1).Shape(Ramp.Drift(dice, Length, 0.5, 0.4, 1)).Peak(0.5);
        for (var wave = 0; wave < Waves; wave++)
        {
            var seconds = dice.Range(0.9, 1.5);
            var rise = new Ramp(0, 420, seconds * 0.35, 1050, seconds, 380);
            var lap = Noise(dice, seconds).Band(rise, 1.1).Shape(new Ramp(0, 0, seconds * 0.3, 1, seconds, 0));
            wind.AddAround(lap.Peak(dice.Range(0.25, 0.5)), (wave + dice.Range(0, 0.6)) * Length / Waves);
        }
        return wind;
    }

    /// <summary>Low wind and three crickets at different distances. Owl and howl are single sounds.</summary>
    public static Signal NightForest(Dice dice)
    {
        const double Length = 12;
        var wind = Pink(dice, Length + 1).Low(300).High(70).Loop(1).Shape(Ramp.Drift(dice, Length, 0.5, 0.5, 1));
        var insects = Signal.Silence(Length)
            .Add(Crickets(dice, Length, 4150, 27, 0.11), gain: 0.05)
            .Add(Crickets(dice, Length, 4480, 21, 0.13), gain: 0.03)
            .Add(Crickets(dice, Length, 3820, 32, 0.1), gain: 0.02);
        return wind.Add(insects.AroundIn(Place.Forest, 0.4));
    }

    /// <summary>Wind over snow: it whistles in bare boughs, and no insect is awake.</summary>
    public static Signal WinterNight(Dice dice)
    {
        const double Length = 12;
        var gusts = Ramp.Drift(dice, Length, 0.5, 0.35, 1);
        var wind = Pink(dice, Length + 1).Low(420).High(80).Loop(1).Shape(gusts);
        var boughs = Pink(dice, Length + 1).Band(860, 5).Loop(1).Shape(gusts).Shape(gusts);
        return wind.Add(boughs, gain: 0.3);
    }

    /// <summary>Deep drifting hum with a faint shimmer.</summary>
    public static Signal DeepSpace(Dice dice)
    {
        const double Length = 12;
        var hum = Soft(Length, 55).Gain(0.6)
            .Add(Soft(Length, 82.5), gain: 0.7).Add(Soft(Length, 110.25), gain: 0.7).Add(Soft(Length, 165.5), gain: 0.35);
        var air = Pink(dice, Length + 1).Band(500, 0.8).Loop(1).Shape(Ramp.Drift(dice, Length, 0.4, 0.2, 1));
        var shimmer = Sine(Length, 1320).Add(Sine(Length, 1320.5)).Add(Sine(Length, 1980.25), gain: 0.6)
            .Shape(Ramp.Drift(dice, Length, 0.7, 0, 1));
        return hum.Add(air).Add(shimmer, gain: 0.024);
    }

    /// <summary>Ventilation and lamps of an indoor range.</summary>
    public static Signal IndoorRange(Dice dice)
    {
        const double Length = 8;
        var fan = Pink(dice, Length + 1).Band(240, 0.5).Loop(1).Shape(Ramp.Drift(dice, Length, 0.5, 0.85, 1));
        var duct = Noise(dice, Length + 1).Band(1900, 0.5).Loop(1);
        var lamps = Sine(Length, 100).Add(Sine(Length, 200), gain: 0.5).Add(Sine(Length, 300), gain: 0.25);
        return fan.Add(duct, gain: 0.035).Add(lamps, gain: 0.05);
    }

    /// <summary>Menu: eight calm bars, kalimba over warm chords. Three endings in turn keep them fresh for an evening.</summary>
    public static Signal MenuMusic(Dice dice)
    {
        const string Chords = "g3+b3+d4+f#4:16 e3+g3+b3+d4:16 c3+g3+b3+e4:16 d3+a3+c4+f#4:16";
        const string Low = "g3:12 d3:4 e3:12 b3:4 c3:12 g3:4 d3:12 a3:4";
        const string Melody =
            "d5 - b4 g4 - a4 b4 - d5 - - e5 - - - - b4 - g4 e4 - g4 a4 - b4 - - - - - d5 - " +
            "e5 - d5 b4 - g4 a4 - b4 - - g4 - - - - ";
        const string
            Home = "a4 - f#4 d4 - e4 f#4 - a4 - - - - - - - ",
            Rise = "a4 - c5 d5 - e5 f#5 - a5 - - f#5 - - e5 - ",
            Rest = "f#5 - e5 c5 - a4 d5 - - - a4 - f#4 - - - ";
        const string Lights = "d6:16 b5:12 f#6:4 e6:16 a5:16";
        return Music(dice, beatsPerMinute: 80, echo: 0.35,
            [
                (Chords, Pad, 0.7), (Low, Bass, 0.35), (Melody + Home + Melody + Rise + Melody + Rest, Kalimba, 0.65),
                (Lights, Chime, 0.12),
            ],
            rounds: 3);
    }

    /// <summary>Simulator: steady soft pulse that does not hide a cue.</summary>
    public static Signal SimulatorMusic(Dice dice)
    {
        const string Chords = "e3+b3+d4+g4:16 c3+g3+b3+e4:16 a2+e3+g3+c4:16 b2+f#3+a3+d4:16";
        const string Pulse =
            "e3:3 e3:3 e3:2 e3:3 e3:3 g3:2 c3:3 c3:3 c3:2 c3:3 c3:3 e3:2 " +
            "a3:3 a3:3 a3:2 a3:3 a3:3 g3:2 b3:3 b3:3 b3:2 b3:3 a3:3 f#3:2";
        const string Drops = "e4 - - b4 - - g4 - - - d5 - - b4 - - e4 - - g4 - - b4 - - - e5 - - d5 - -";
        return Music(dice, beatsPerMinute: 92, echo: 0.3,
            [(Chords, Pad, 0.8), (Pulse, Bass, 0.45), (Drops, Marimba, 0.6), ("- - c5 -", Shaker, 0.5)]);
    }

    /// <summary>Fruit game and wave defence: light and lively.</summary>
    public static Signal ArcadeMusic(Dice dice)
    {
        const string Low = "g3 - d3 - g3 - d3 b3 c3 - g3 - c3 - g3 e3 a3 - e3 - a3 - e3 c4 d3 - a3 - d3 - c4 a3";
        const string Chords =
            "- b3+d4 - b3+d4 - b3+d4 - b3+d4 - c4+e4 - c4+e4 - c4+e4 - c4+e4 " +
            "- c4+e4 - c4+e4 - c4+e4 - c4+e4 - c4+f#4 - c4+f#4 - c4+f#4 - c4+f#4";
        const string Melody =
            "g5 - d5 b4 - d5 e5 d5 e5 - c5 - g4 - - - e5 - c5 a4 - c5 d5 e5 f#5 - d5 - a4 - - - " +
            "b5 - g5 d5 - e5 g5 - e5 g5 - e5 c5 - - - c5 - e5 a5 - g5 e5 c5 d5 - f#5 - d5 - - -";
        return Music(dice, beatsPerMinute: 116, echo: 0.2,
            [(Low, Bass, 0.45), (Chords, Marimba, 0.3), (Melody, Marimba, 0.5), ("c5 - c5 c5", Shaker, 0.5)]);
    }

    /// <summary>Rounds of eight bars of four beats; a step of the notes is half a beat. Shorter parts start again.</summary>
    private static Signal Music(
        Dice dice, double beatsPerMinute, double echo, (string Notes, Instrument Instrument, double Gain)[] parts, int rounds = 1)
    {
        var step = 60 / beatsPerMinute / 2;
        var all = Signal.Silence(64 * step * rounds);
        foreach (var (notes, instrument, gain) in parts) all.Line(dice, notes, step, instrument, gain);
        return all.AroundIn(Place.Hall, echo);
    }

    /// <summary>A pure high tone in groups of short pulses; <paramref name="chirps"/> groups fill the loop exactly.</summary>
    private static Signal Crickets(Dice dice, double seconds, double hz, int chirps, double share)
    {
        const double PulseEvery = 0.03;
        var pulse = Sine(0.018, hz).Shape(new Ramp(0, 0, 0.006, 1, 0.018, 0));
        var all = Signal.Silence(seconds);
        double every = seconds / chirps, first = dice.Range(0, every);
        var pulses = Math.Min(Math.Max(3, (int)(every * share * 5 / PulseEvery)), (int)Math.Ceiling(every / PulseEvery));
        for (var chirp = 0; chirp < chirps; chirp++)
        {
            var level = dice.Range(0.6, 1);
            for (var i = 0; i < pulses; i++)
                all.AddAround(pulse, first + chirp * every + i * PulseEvery, level);
        }
        return all;
    }
}
