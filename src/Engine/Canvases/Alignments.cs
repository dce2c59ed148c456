namespace Fletchwise.Engine.Canvases;

public static class Alignments
{
    /// <summary>0: left, 0.5: in the middle, 1: right.</summary>
    public static float Across(this Alignment alignment) => (int)alignment % 3 / 2f;

    /// <summary>0: at the bottom, 0.5: in the middle, 1: at the top.</summary>
    public static float Upright(this Alignment alignment) => 1 - (int)alignment / 3 / 2f;
}
