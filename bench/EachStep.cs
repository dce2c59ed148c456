namespace Fletchwise.Bench;

/// <summary>
/// Plays a scenario once, and then again for each of its steps, which fails that time. Tells which times end otherwise than the
/// first; none should.
/// </summary>
internal static class EachStep
{
    /// <summary>Plays what is <see cref="Chosen"/>.</summary>
    /// <param name="play">as below, but first given the name of the scenario, and the way in which its step fails</param>
    public static void Fail<T>(string[] names, T[] ways, Func<string, T, int?, string?> play)
    {
        foreach (var (name, how) in Chosen(names, ways)) Fail($"{name}, {how}", step => play(name, how, step));
    }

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

    /// <summary>All scenarios in all ways; or, where the command line says <c>"friends*" how=Death</c>, only these.</summary>
    public static (string Name, T How)[] Chosen<T>(string[] names, T[] ways)
    {
        var chosen = (
            from how in ways
            where Asked.Text("how") is not { } said || said.Equals($"{how}", StringComparison.OrdinalIgnoreCase)
            from name in names
            where Asked.Concerns(name)
            select (name, how)).ToArray();
        if (chosen.Length == 0) Console.WriteLine($"Choose from {string.Join(", ", names)}, and how={string.Join(", how=", ways)}");
        return chosen;
    }
}
