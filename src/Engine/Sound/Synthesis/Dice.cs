namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Small random source. Seeded with the sound's name, so a sound is the same on every run.</summary>
public sealed class Dice
{
    private uint state = 2166136261;

    public Dice(string name)
    {
        foreach (var letter in name)
            state = (state ^ letter) * 16777619;
        if (state == 0) state = 1;
        // The first throws of similar names are still alike.
        for (var i = 0; i < 4; i++)
            Throw();
    }

    /// <summary>Uniform from -1 to 1.</summary>
    public float Noise() => (int)Throw() * (1f / 2147483648f);

    /// <summary>Uniform from <paramref name="low"/> to <paramref name="high"/>.</summary>
    public double Range(double low, double high) => low + (high - low) * (Throw() * (1.0 / 4294967296.0));

    /// <summary>Seconds to the next of events that come <paramref name="perSecond"/> times a second on average.</summary>
    public double Gap(double perSecond) => -Math.Log(1 - Range(0, 0.9999)) / perSecond;

    private uint Throw()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }
}
