namespace Fletchwise.Bench;

/// <summary>Frames of the real window, on this machine's graphics, in every place of the game.</summary>
public static class Pictures
{
    private const int Seconds = 12;

    public static void Run()
    {
        foreach (var scene in new[] { "Range", "Meadow", "Night", "Fair" })
            Console.WriteLine($"{scene}: {RealGame.Play(Seconds, script: [], "--scene", scene)}");
    }
}
