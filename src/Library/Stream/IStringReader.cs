namespace Lu.Stream;

/// <summary>A forward cursor over characters that can remember the ones it passes.</summary>
public interface IStringReader : IEnumerator<char>
{
    /// <summary>Marks the character under the cursor as the first of a recording.</summary>
    void Record();

    /// <summary>The characters from the mark up to, but not including, the one under the cursor.</summary>
    string Recorded { get; }
}
