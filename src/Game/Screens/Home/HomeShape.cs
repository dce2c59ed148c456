using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Screens.Home;

/// <summary>Where things stand on the home screen, by the shape of the window: only the pictures give way.</summary>
/// <param name="Side">margin on the left and on the right</param>
/// <param name="End">margin above and below</param>
internal readonly record struct HomeShape(float Side, float End, float AboveCards, float BelowCards, float BelowActions)
{
    private const float LongAspect = 1.9f, TallAspect = 1.5f;

    private static readonly HomeShape Long = new(64, 16, 104, 228, 140);
    private static readonly HomeShape Wide = new(48, 28, 120, 252, 160);
    private static readonly HomeShape Tall = new(32, 28, 136, 326, 222);

    public bool IsLong => this == Long;

    public static HomeShape Of(Screen screen) => ((float)screen.Width / screen.Height) switch
    {
        > LongAspect => Long,
        < TallAspect => Tall,
        _ => Wide,
    };
}
