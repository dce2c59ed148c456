using System.Numerics;
using Fletchwise.App.Boot;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Home;

/// <summary>
/// The start leads into the home screen: the target of the logo becomes the one on the card in the middle, and the row of cards
/// shrinks to its place around it. Whoever presses anything has seen enough.
/// </summary>
// The cards have to stand before it moves them.
[Order(100)]
internal sealed class Arrival : Component
{
    private const float Seconds = 0.65f, NameSeconds = 0.25f;

    // The logo has one arrow. The other one on the card comes when all is in its place.
    private const float OneArrowSeconds = 2;

    // Of the picture on the card: up to the rim of its target.
    private static readonly Rect target = new(142f / 480, 92f / 330, 196f / 480, 196f / 330);

    private readonly Logo logo = new();
    private readonly LogoName name = new();
    private readonly CanvasGroup logoFade = new() { KeepsAlpha = true }, nameFade = new() { KeepsAlpha = true };
    private readonly CanvasGroup actionsFade = new() { Alpha = 0 };
    private Tween? way; // null: it hasn't begun
    private float share;

    /// <summary>All of the home screen, in whose units the logo stood.</summary>
    public required RectTransform Sheet { get; init; }

    public required HomeView_ChallengeOption Games { get; init; }

    /// <summary>The buttons below the cards: there is no room for them yet.</summary>
    public required Element Actions { get; init; }

    protected override void OnEnabled()
    {
        name.Raise(Sheet, new Surround(Theme.Day)).Add(nameFade);
        logo.Raise(Sheet, new Surround(Theme.Day)).Add(logoFade);
        Actions.GameObject.Add(actionsFade);
        Games.Row.ShowsName = false;
        // The cards would be seen at their places once, before they are told where to begin.
        Games.Row.Rect.LocalScale = Vector3.Zero;
        way = Stage.Tweens.Number(0, 1, Seconds, value => share = value).Eased(Ease.InOutSine).Unscaled().On(this);
        nameFade.FadeTo(0, NameSeconds).Unscaled();
    }

    protected override void OnFrame()
    {
        if (Stage.Input.HasPress) way?.Complete();
    }

    protected override void OnAfterFrame()
    {
        var row = Games.Row.Rect;
        (row.LocalScale, row.AnchoredPosition) = (Vector3.One, Vector2.Zero);
        if (way is { IsDone: false } && Games.MiddleCard is { } card && card.GameObject.GetBelow<Picture>() is { } picture)
        {
            card.Need<CarouselCard>().LivedSeconds = OneArrowSeconds;
            Move(row, picture);
        }
        else End();
    }

    /// <summary>All places are those on the sheet, from its middle.</summary>
    private void Move(RectTransform row, Picture picture)
    {
        var seen = picture.PlaceOf(target);
        var (own, end) = (PlaceOf(row, Vector2.Zero), PlaceOf(picture.Rect, seen.Centre));
        var size = float.Lerp(Logo.TargetUnits / seen.Width, 1, share);
        var now = Vector2.Lerp(Logo.FromMiddle, end, share);
        (row.LocalScale, row.AnchoredPosition) = (new Vector3(size), now - (end - own) * size - own);
        (logo.Rect.LocalScale, logo.Rect.AnchoredPosition) = (new Vector3(size * seen.Width / Logo.TargetUnits), now);
        // The card of those who shoot with guns shows no arrow.
        logoFade.Alpha = (1 - share) * 5;
        actionsFade.Alpha = share * 2 - 1;
    }

    private Vector2 PlaceOf(RectTransform part, Vector2 local) => Sheet.ToLocal(part.ToWorld(new Vector3(local, 0))).XY();

    private void End()
    {
        Games.Row.ShowsName = true;
        logo.Destroy();
        name.Destroy();
        actionsFade.Destroy();
        Destroy();
    }
}
