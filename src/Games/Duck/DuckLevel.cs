using Fletchwise.Engine.Maths;

namespace DuckHunter;

/// <summary>What a level brings, and what it asks for.</summary>
/// <param name="passNeedHitCount">to pass</param>
/// <param name="touchBoundCount">of each duck, before it leaves</param>
/// <param name="MostInAir">ducks at once</param>
public sealed record DuckLevel(
    int Green, int Blue, int Red, int passNeedHitCount, int touchBoundCount, int MostInAir, float[] StartAngles)
{
    public const int Last = 20, Ducks = 10;

    private const float BaseFlySpeed = 50;

    private static readonly float[] _FlyAngles1 = [75, 105], _FlyAngles2 = [75, 60, 105, 120];

    private static readonly DuckLevel
        green = new(10, 0, 0, 6, 4, 1, _FlyAngles1),
        blue = new(0, 10, 0, 7, 5, 1, _FlyAngles1),
        red = new(0, 0, 10, 8, 6, 1, _FlyAngles1),
        greenAndBlue = new(5, 5, 0, 9, 7, 2, _FlyAngles1),
        blueAndRed = new(0, 5, 5, 9, 7, 2, _FlyAngles1),
        all = new(3, 4, 3, 10, 8, 3, _FlyAngles2);

    public static DuckLevel Of(int level) => level switch
    {
        <= 3 => green,
        <= 6 => blue,
        <= 9 => red,
        <= 11 => greenAndBlue,
        <= 13 => blueAndRed,
        _ => all,
    };

    /// <summary>In units of the canvas per second.</summary>
    public static float SpeedAt(int level, int kind)
        => BaseFlySpeed * (1 + 0.05f * (level + 78)) * kind switch { DuckConfig.Red => 1.5f, DuckConfig.Blue => 1.2f, _ => 1 };

    /// <summary>The kinds of its ducks, in the order in which they come.</summary>
    public Queue<int> Draw(Dice dice)
    {
        var kinds = new List<int>(Ducks);
        Mix(DuckConfig.Green, Green);
        Mix(DuckConfig.Blue, Blue);
        Mix(DuckConfig.Red, Red);
        return new Queue<int>(kinds);

        void Mix(int kind, int count)
        {
            for (; count > 0; count--) kinds.Insert(dice.Whole(0, kinds.Count + 1), kind);
        }
    }
}
