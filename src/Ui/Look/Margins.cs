using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Look;

/// <summary>What stays free around a screen, by the shape of the window: a long phone has round corners and is low.</summary>
public readonly record struct Margins(float Side, float End)
{
    /// <summary>Wider windows show menus in the shape of a television. Long phones go up to 2.34, and the widest monitors begin at 2.37.</summary>
    public const float WidestAspect = 2.35f;

    private const float LongAspect = 1.9f, TallAspect = 1.5f;

    public static readonly Margins Long = new(64, 16), Wide = new(48, 28), Tall = new(32, 28);

    public static Margins Of(Screen screen) => ((float)screen.Width / screen.Height) switch
    {
        > LongAspect and <= WidestAspect => Long,
        < TallAspect => Tall,
        _ => Wide,
    };
}
