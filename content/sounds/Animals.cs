/*
 * Builds the cries, calls and heartbeat of the hunting scenes by synthesis. A method draws pitch
 * or loudness as a Ramp of pairs, time in seconds and then value, gives it to a voice, sine or
 * noise, lays the pieces on a timeline with After or Add, and sets the finished mix into a Place
 * as its last step. The private helpers return pieces without a Place, so that callers can balance
 * them first. Nothing is kept between calls; variation comes from the Dice handed in.
 */
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.Synthesis.Generator;
using static Fletchwise.Engine.Sound.Synthesis.Throat;

namespace Fletchwise.Content.Sounds;

/// <summary>Calls of animals and of the hunter. Short and mild: they tell, they do not hurt.</summary>
internal static class Animals
{
    /// <summary>Two high squeaks, the second lower.</summary>
    public static Signal Rabbit(Dice dice)
    {
        var firstPitch = new Ramp(0, 950, 0.05, 1480, 0.11, 1400, 0.17, 1050);
        var secondPitch = new Ramp(0, 900, 0.06, 1300, 0.14, 1180, 0.22, 820);
        // The size factor grows as the animal shrinks: 1 for the man, 1.55 for the pheasant, 1.9
        // here.
        var first = Call(dice, 0.17, firstPitch, Vowel.E, Vowel.I, size: 1.9, rough: 0.12, breath: 0.15);
        var second = Call(dice, 0.22, secondPitch, Vowel.E, Vowel.Ae, size: 1.9, rough: 0.15, breath: 0.15);
        // The first squeak ends at 0.17 s, so this delay leaves a pause of 0.04 s between the two.
        return (first + second.After(0.21)).In(Place.Field, 0.25);
    }

    /// <summary>A yelp: jumps up, falls fast, then a short whine.</summary>
    public static Signal WolfHurt(Dice dice)
    {
        var yelpPitch = new Ramp(0, 520, 0.035, 1050, 0.1, 860, 0.2, 430);
        var whinePitch = new Ramp(0, 620, 0.1, 760, 0.28, 560);
        var yelp = Call(dice, 0.2, yelpPitch, Vowel.Ae, Vowel.A, size: 1.2, rough: 0.15, breath: 0.1);
        var whine = Call(dice, 0.28, whinePitch, Vowel.I, Vowel.U, size: 1.2, rough: 0.05, breath: 0.1).Gain(0.35);
        return (yelp + whine.After(0.24)).In(Place.Forest, 0.4);
    }

    /// <summary>A long falling whine that ends in breath.</summary>
    public static Signal WolfDown(Dice dice)
    {
        var pitch = new Ramp(0, 480, 0.08, 740, 0.3, 640, 0.95, 240);
        var whine = Call(dice, 0.95, pitch, Vowel.A, Vowel.U, size: 1.1, rough: 0.2, breath: 0.1)
            .Shape(new Ramp(0, 1, 0.4, 0.8, 0.95, 0.1));
        var breath = Noise(dice, 0.5).Say(Vowel.A, Vowel.U).Shape(new Ramp(0, 0, 0.12, 1, 0.5, 0)).Peak(0.2);
        // The breath enters at 0.75 s, while the whine still sounds until 0.95 s, so one passes
        // into the other without a hole.
        return (whine + breath.After(0.75)).In(Place.Forest, 0.4);
    }

    /// <summary>Far howl: climbs, breaks upward, holds with a slight waver, sinks.</summary>
    public static Signal Howl(Dice dice)
    {
        // Tone, noise and the last points of both ramps share this length; change it alone only
        // while it stays above 2.1, the time of the point before.
        const double Length = 2.7;
        var pitch = new Ramp(0, 260, 0.35, 380, 0.45, 455, 0.9, 470, 1.3, 462, 1.7, 472, 2.1, 440, Length, 300);
        // Overtones and noise follow multiples of one pitch, so the upward break between 0.35 and
        // 0.45 s bends them all together.
        return Sine(Length, pitch)
            .Add(Sine(Length, pitch.Times(2)), gain: 0.45)
            .Add(Sine(Length, pitch.Times(3)), gain: 0.16)
            .Add(Sine(Length, pitch.Times(4)), gain: 0.06)
            .Add(Noise(dice, Length).Band(pitch.Times(2), 3), gain: 0.1)
            .Shape(new Ramp(0, 0, 0.3, 0.5, 0.6, 1, 1.9, 0.8, Length, 0))
            .In(Place.Forest, 0.9);
    }

    /// <summary>Two hoarse syllables, long and short, and the beating of wings that follows them.</summary>
    public static Signal Pheasant(Dice dice)
    {
        var firstPitch = new Ramp(0, 430, 0.05, 590, 0.2, 520);
        var secondPitch = new Ramp(0, 560, 0.04, 640, 0.15, 450);
        var first = Call(dice, 0.2, firstPitch, Vowel.O, Vowel.A, size: 1.55, rough: 0.55, breath: 0.3);
        var second = Call(dice, 0.15, secondPitch, Vowel.A, Vowel.O, size: 1.55, rough: 0.55, breath: 0.3);
        // Only the voice is thinned here. The wings are added afterwards because their puffs lie
        // around 380 to 520 Hz, which this filter would mostly remove.
        var call = (first + second.After(0.26)).High(850);
        return (call + Wings(dice, 0.55, 17).Peak(0.35).After(0.42)).In(Place.Field, 0.3);
    }

    public static Signal DuckHit(Dice dice)
    {
        var hit = Archery.HitSoft(dice).Peak(0.5);
        // The quacks sound from 0.03 to 0.19 s and from 0.22 to 0.42 s, just behind the hit.
        var quacks = Quack(dice, 0.16, 300).After(0.03) + Quack(dice, 0.2, 260).Gain(0.8).After(0.22);
        return (hit + quacks + Wings(dice, 0.35, 14).Peak(0.25).After(0.12)).In(Place.Field, 0.15);
    }

    /// <summary>Reeds that rub against each other, and two low quacks between them.</summary>
    public static Signal HiddenDuck(Dice dice)
    {
        const int Rubs = 8;
        var call = Quack(dice, 0.13, 310).After(0.3) + Quack(dice, 0.17, 275).Gain(0.8).After(0.5);
        var reeds = Signal.Silence(0.8);
        for (var i = 0; i < Rubs; i++)
        {
            var rub = Noise(dice, 0.13).Band(dice.Range(2200, 4800), 0.8).Shape(new Ramp(0, 0, 0.03, 1, 0.13, 0));
            // Add changes the signal it is called on, so the result needs no assignment. The last
            // rub starts at 0.56 s and ends at 0.69 s, within the 0.8 s of silence.
            reeds.Add(rub, 0.08 * i, dice.Range(0.4, 1));
        }

        return (call.Peak(0.8) + reeds.Peak(0.5)).In(Place.Field, 0.2);
    }

    /// <summary>Two soft thumps, the second lower.</summary>
    public static Signal Heart(Dice dice)
    {
        return (Thump(98) + Thump(82).Gain(0.7).After(0.21)).In(Place.Room, 0.1);

        Signal Thump(double hz)
        {
            // For 98 Hz the pitch drops from 147 to 98 within 0.05 s, which gives the knock, and
            // then sinks to 78.4.
            var pitch = new Ramp(0, hz * 1.5, 0.05, hz, 0.2, hz * 0.8);
            // Small speakers play only what lies above.
            return Sine(0.2, pitch).Add(Sine(0.2, pitch.Times(3)), gain: 0.35)
                .Add(Noise(dice, 0.2).Band(320, 1.5), gain: 0.15).Strike(0.008, 0.3).Peak(1);
        }
    }

    public static Signal DogHappy(Dice dice)
    {
        var barks = Bark(dice, 420) + Bark(dice, 470).After(0.24);
        var pant = Noise(dice, 0.13).Say(Vowel.A, Vowel.E, 1.1).Shape(new Ramp(0, 0, 0.05, 1, 0.13, 0)).Peak(0.25);
        // The barks end at 0.39 s; the longer signal makes room for three uses of the same pant,
        // the last ending at 1.08 s.
        return barks.Resize(1.1).Add(pant, 0.55).Add(pant, 0.75, 0.8).Add(pant, 0.95, 0.7).In(Place.Field, 0.2);
    }

    /// <summary>The dog snickers: short falling puffs of voice through the nose.</summary>
    public static Signal DogTaunt(Dice dice)
    {
        const int Puffs = 6;
        var all = Signal.Silence(1.3);
        for (var i = 0; i < Puffs; i++)
        {
            // Even puffs are lifted by 45 Hz over a steady fall, so the pitch hops: 375, 312, 339,
            // 276, 303, 240.
            var hz = 330 - 18 * i + (i % 2 == 0 ? 45 : 0);
            var pitch = new Ramp(0, hz * 1.15, 0.11, hz * 0.85);
            var puff = Call(dice, 0.11, pitch, Vowel.I, Vowel.E, size: 1.25, rough: 0.25, breath: 0.5);
            all.Add(puff, 0.16 * i, 1 - 0.08 * i);
        }
        return all.In(Place.Field, 0.15);
    }

    /// <summary>The hunter is bitten: a short "uh".</summary>
    public static Signal ManHurt(Dice dice)
    {
        var pitch = new Ramp(0, 135, 0.04, 178, 0.3, 98);
        var cry = Call(dice, 0.3, pitch, Vowel.Uh, Vowel.Uh, size: 1, rough: 0.3, breath: 0.25);
        return cry.Strike(0.01, 0.5).In(Place.Forest, 0.2);
    }

    /// <summary>A frog in the reeds: a few creaks, each a little higher at its end.</summary>
    public static Signal Frog(Dice dice)
    {
        // The cast drops the fraction, so a draw of 4.9 gives four croaks.
        var croaks = (int)dice.Range(2, 5);
        // Drawn once, outside the loop, so that all croaks come from the same frog.
        var hz = dice.Range(88, 125);
        // Three croaks get 1.06 s; the last starts at 0.64 s and ends at 0.84 s.
        var all = Signal.Silence(croaks * 0.32 + 0.1);
        for (var croak = 0; croak < croaks; croak++)
        {
            var creak = Call(dice, 0.2, new Ramp(0, hz * 0.85, 0.2, hz * 1.2), Vowel.O, Vowel.Ae, size: 1.7, rough: 0.25);
            all.Add(creak, croak * 0.32, dice.Range(0.7, 1));
        }
        return all.High(350).In(Place.Field, 0.35);
    }

    /// <summary>Song bird: a few quick whistled sweeps.</summary>
    public static Signal Bird(Dice dice)
    {
        var notes = (int)dice.Range(3, 7);
        // A note fills three quarters of its step, and the rest is the pause before the next.
        double hz = dice.Range(2900, 4300), step = dice.Range(0.1, 0.17), length = step * 0.75;
        var all = Signal.Silence(notes * step + 0.1);
        for (var i = 0; i < notes; i++)
        {
            double from = hz * dice.Range(0.85, 1.2), to = hz * dice.Range(0.8, 1.25);
            var sweep = Sine(length, new Ramp(0, from, length * 0.4, to, length, from * 0.95));
            all.Add(sweep.Shape(new Ramp(0, 0, length * 0.3, 1, length, 0)), i * step, dice.Range(0.5, 1));
        }
        return all.In(Place.Forest, 0.6);
    }

    /// <summary>Owl: one long, two short, one long; almost pure tones with breath.</summary>
    public static Signal Owl(Dice dice)
    {
        var call = Hoot(0.42) + Hoot(0.15).Gain(0.6).After(0.75) + Hoot(0.16).Gain(0.7).After(0.98) + Hoot(0.55).After(1.22);
        return call.In(Place.Forest, 0.8);

        // Times are shares of the length, so short and long hoots have the same contour.
        Signal Hoot(double length) => Sine(length, new Ramp(0, 345, length * 0.3, 372, length, 340))
            .Add(Noise(dice, length).Band(370, 4), gain: 0.25)
            .Shape(new Ramp(0, 0, length * 0.25, 1, length * 0.7, 0.8, length, 0));
    }

    /// <summary>Soft puffs of air at a steady rate.</summary>
    private static Signal Wings(Dice dice, double seconds, double perSecond)
    {
        var all = Signal.Silence(seconds);
        // Stops 0.04 s before the end so that no puff starts with hardly any room left. At 17 per
        // second over 0.55 s this makes nine puffs.
        for (double at = 0; at < seconds - 0.04; at += 1 / perSecond)
        {
            var puff = Noise(dice, 0.05).Band(dice.Range(380, 520), 0.7).Shape(new Ramp(0, 0, 0.015, 1, 0.05, 0));
            // Later beats are weaker, as if the bird flew off: in that example the ninth, at 0.47
            // s, has a gain of about 0.32.
            all.Add(puff, at, 1 - 0.8 * at / seconds);
        }
        return all;
    }

    /// <summary>Nasal, rough, falling.</summary>
    private static Signal Quack(Dice dice, double seconds, double hz)
    {
        var nose = new Vowel(1300, 2300, 3400);
        // Needs more than 0.03 s, or the ramp's points would be out of order. At 300 Hz the pitch
        // runs 270, 330, 225.
        var cords = Buzz(dice, seconds, new Ramp(0, hz * 0.9, 0.03, hz * 1.1, seconds, hz * 0.75), rough: 0.3).High(1500);
        // Levelled to 1 whatever the pitch and length, so a caller's Gain sets the true balance
        // between two quacks.
        return cords.Say(nose, nose, sharp: 0.7).Fade(0.01, seconds * 0.4).Peak(1);
    }

    /// <summary>Hard start, quick fall, much breath.</summary>
    private static Signal Bark(Dice dice, double hz)
    {
        // The peak comes after only 0.025 s: a bark at 420 Hz leaps from 336 to 525 and falls to
        // 252.
        var pitch = new Ramp(0, hz * 0.8, 0.025, hz * 1.25, 0.15, hz * 0.6);
        return Call(dice, 0.15, pitch, Vowel.A, Vowel.O, size: 1.1, rough: 0.45, breath: 0.5).Strike(0.004, 0.3).Peak(1);
    }
}
