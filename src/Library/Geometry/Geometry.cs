namespace Lu.Geometry;

/// <summary>The one setting that says which way round the frame is; it starts left-handed.</summary>
public static class Geometry
{
    public enum CoordinateSystemType { LeftHand, RightHand }

    private static Action<CoordinateSystemType>? OnCoordinateSystemChange;

    public static CoordinateSystemType CoordinateSystem
    {
        get;
        set
        {
            field = value;
            OnCoordinateSystemChange?.Invoke(value);
        }
    }

    public static void AddCoordinateSystemListener(Action<CoordinateSystemType> action) => OnCoordinateSystemChange += action;
}
