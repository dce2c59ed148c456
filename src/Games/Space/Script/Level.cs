namespace HyperspaceGame;

/// <param name="TotalTime">in seconds</param>
public sealed record Level(int TotalTime, params Order[] orders)
{
    /// <summary>Every target hit in its middle.</summary>
    public int MostPoints => 10 * orders.Sum(static order => order.Targets);

    /// <summary>Which of the ten grades a score earns, from 0 on.</summary>
    public int GradeOf(int score) => Math.Clamp((10 * score + MostPoints - 1) / MostPoints - 1, 0, 9);
}
