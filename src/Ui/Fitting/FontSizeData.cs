namespace AdaptUI;

public readonly record struct FontSizeData(int fontSize)
{
    /// <summary>Somebody filled it in.</summary>
    public bool IsValid => fontSize > 0;
}
