namespace Fletchwise.Engine.Canvases;

/// <summary>Where something smaller stands within something larger.</summary>
public enum Alignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}
