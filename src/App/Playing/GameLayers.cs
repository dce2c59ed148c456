namespace Fletchwise.App.Playing;

/// <summary>The layers that games sort their things into, besides those of the engine.</summary>
public static class GameLayers
{
    public const int Target = 8;

    /// <summary>Stands in the way of eyes and hands, and is no target.</summary>
    public const int Test = 9;

    public const int WayPoint = 10;
    public const int Plane = 11;
    public const int Enemy = 12;
    public const int StageProperty = 13;
    public const int Barrel = 14;
    public const int ShotTarget = 15;
    public const int Ball = 16;
}
