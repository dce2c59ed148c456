namespace Lu.Serialization;

/// <summary>One level of a value inside a value. A stack overflow ends the process, so too many levels are an error.</summary>
internal readonly ref struct Nesting : IDisposable
{
    private const int MostLevels = 512;

    [ThreadStatic]
    private static int levels;

    public static Nesting Enter()
    {
        if (levels == MostLevels)
            throw new InvalidOperationException($"Lu Serialization: More Than {MostLevels} Levels, Does A Value Hold Itself?");
        levels++;
        return default;
    }

    public void Dispose() => levels--;
}
