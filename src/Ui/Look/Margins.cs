using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Look;

/// <summary>What stays free around a screen, by the shape of the window: a long phone has round corners and is low.</summary>
public readonly record struct Margins(float Side, float End)
{
    private const float LongAspect = 1.9f, TallAspect = 1.5f;

    public static readonly Margins Long = new(64, 16), Wide = new(48, 28), Tall = new(32, 28);

    public static Margins Of(Screen screen) => ((float)screen.Width / screen.Height) switch
    {
        > LongAspect and <= DesignUnits.WidestAspect => Long,
        < TallAspect => Tall,
        _ => Wide,
    };
}
