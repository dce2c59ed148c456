using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>How much room the carousel leaves. Only its pictures give way to the shape of the window.</summary>
internal readonly record struct HomeShape(float AboveCards, float BelowCards, float BelowActions)
{
    public static HomeShape Of(Margins margins) => margins == Margins.Long ? new(104, 228, 140)
        : margins == Margins.Tall ? new(136, 326, 222)
        : new(120, 252, 160);
}
