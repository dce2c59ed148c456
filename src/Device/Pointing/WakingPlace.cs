using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Device.Pointing;

/// <summary>
/// Lets the pointer wake on the main button of a screen, not on what the player wants to read in its middle. As soon as the aim
/// moves, it finds back to where it belongs.
/// </summary>
internal sealed class WakingPlace
{
    // A hand that holds a bow is never quite still.
    private const float StillPixels = 3;

    // So long a screen may take to come to its place.
    private const double ArrivalSeconds = 1;

    private double? arrival; // null: nothing to rest on was there yet
    private bool isResting;
    private Vector2 lead;
    private Vector2? lastAimed; // null: it has just woken

    public void Wake() => (isResting, arrival, lead, lastAimed) = (true, null, Vector2.Zero, null);

    /// <param name="aimed">in pixels from the lower left corner</param>
    /// <param name="isBlind">the controller can't tell yet where it points: the pointer lies on what leads on</param>
    public Vector2 For(Vector2 aimed, bool isBlind = false)
    {
        if (isBlind) (isResting, arrival) = (true, null);
        if (isResting && MainButton() is { } button)
        {
            // On the left of its sign, where it has one: the pointer is large, and its words are to be read.
            var place = button.GameObject.GetBelow<Symbol>()?.Need<RectTransform>() ?? button.Rect;
            var rest = place == button.Rect ? place.Rect.Centre : place.Rect.Centre with { X = place.Rect.X };
            lead = place.ToWorld(new Vector3(rest, 0)).XY() - aimed;
            var now = Stage.Current.Clock.RealSeconds;
            isResting = now - (arrival ??= now) < ArrivalSeconds;
        }

        var moved = Vector2.Distance(aimed, lastAimed ??= aimed);
        if (moved < StillPixels) return aimed + lead;
        (isResting, lastAimed) = (false, aimed);
        lead = moved < lead.Length() ? lead * (1 - moved / lead.Length()) : Vector2.Zero;
        return aimed + lead;
    }

    /// <summary>null: the screen on top has none</summary>
    private static Selectable? MainButton()
        => KeyBoardSelector.ins?.FirstGroup() is { } group
            ? group.StartAt?.Invoke() ?? group.Main
            // A screen that has just opened takes no clicks yet: then nothing can be reached.
            : KeyBoardNavigation.NavigationSet.LastOrDefault()?.Main;
}
