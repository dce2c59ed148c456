/*
 * Holds the fill, pressed, ink and frame colours that a Skin paints on a control, and picks the
 * usual sets from the theme, the night and whether the control lies on a card. Sunken falls back
 * on Secondary where there is no card to lie in.
 */
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>The colours of a control that can be used.</summary>
/// <param name="Frame">clear: it has none</param>
internal readonly record struct Coat(
    Color Fill, Color Pressed, Color Ink, Color Frame = default, bool ThrowsShadow = false, float FrameWidth = 3)
{
    public static Coat Primary(Surround surround)
        => new(Theme.Gold, Theme.GoldPressed, Theme.OnGold, ThrowsShadow: !surround.IsOnCard);

    public static Coat Danger(Surround surround)
        => new(Theme.Danger, Theme.DangerPressed, Color.White, ThrowsShadow: !surround.IsOnCard);

    /// <summary>
    /// The clear fill matters beyond rest: Skin gives a coat with no fill no grey ground either
    /// when the control is off.
    /// </summary>
    public static Coat Quiet(Surround surround) => new(Color.Clear, surround.Theme.Pressed, surround.Theme.Ink);

    public static Coat Secondary(Surround surround)
    {
        var theme = surround.Theme;
        // Night is asked before the card, so by night there is neither frame nor shadow.
        if (theme.IsNight) return new Coat(theme.Sunken, theme.Pressed, theme.Ink);
        return surround.IsOnCard
            ? new Coat(theme.Card, theme.Pressed, theme.Ink, theme.Line)
            : new Coat(theme.Card, theme.Pressed, theme.Ink, ThrowsShadow: true);
    }

    /// <summary>Round buttons lie in their card.</summary>
    public static Coat Sunken(Surround surround)
    {
        var theme = surround.Theme;
        return surround.IsOnCard ? new Coat(theme.Sunken, theme.Pressed, theme.Ink) : Secondary(surround);
    }
}
