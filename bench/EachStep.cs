namespace Fletchwise.Bench;

/// <summary>
/// Plays a scenario once, and then again for each of its steps, which fails that time. Tells which times end otherwise than the
/// first; none should.
/// </summary>
internal static class EachStep
{
    /// <param name="play">
    /// given the number of the step that fails, or null: none. It returns how all ended; null: there were not so many steps
    /// </param>
    public static void Fail(string name, Func<int?, string?> play)
    {
        var whole = play(null);
        var (step, others) = (0, 0);
        for (; Play(step) is { } end; step++)
        {
            Console.Error.Write($"\r{name}: {step} "); // it may take many minutes
            if (end == whole) continue;
            others++;
            Console.WriteLine($"{name} without step {step}:\n{end}\nin place of:\n{whole}\n");
        }

        Console.WriteLine($"{name}: {step} steps, {others} of them missed");

        string? Play(int failing)
        {
            try { return play(failing); }
            catch (TimeoutException exception) { return exception.Message; }
        }
    }
}
