namespace Fletchwise.Bench;

/// <summary>Animals that walk in the meadow, on this machine's graphics: a hunt, and more than any hunt has.</summary>
public static class Herd
{
    // Of the game: every run draws as many pictures, however long they take.
    private const int Seconds = 6;

    public static void Run()
    {
        foreach (var animals in new[] { "0", "12", "30" })
        {
            var report = RealGame.Play(Seconds, script: [], "--scene", "Herd", "--type", animals, "--pace", "60");
            Console.WriteLine($"{animals} animals: {report}");
        }
    }
}
