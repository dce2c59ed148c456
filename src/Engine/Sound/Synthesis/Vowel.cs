namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>The three lowest resonances of a mouth, in hertz for a grown man.</summary>
public readonly record struct Vowel(double First, double Second, double Third)
{
    public static readonly Vowel A = new(730, 1090, 2440);
    public static readonly Vowel Ae = new(660, 1720, 2410);
    public static readonly Vowel E = new(530, 1840, 2480);
    public static readonly Vowel I = new(270, 2290, 3010);
    public static readonly Vowel O = new(570, 840, 2410);
    public static readonly Vowel U = new(300, 870, 2240);
    public static readonly Vowel Uh = new(640, 1190, 2390);
}
