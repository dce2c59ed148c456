namespace Fletchwise.Bench;

/// <summary>
/// Home and the place of each game, twice. Goals: no frame over 100 ms after the first picture of a place, and no more memory
/// after the second round than after the first.
/// </summary>
public static class Visits
{
    private const int MostSeconds = 300;

    public static void Run() => Console.WriteLine(RealGame.Play(MostSeconds, script: [], "--scene", "Tour", "--pace", "60"));
}
