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

    private readonly Logo logo = new() { Place = Place.At(Alignment.MiddleCenter) };
    private readonly LogoName name = new();
    private readonly CanvasGroup logoFade = new() { KeepsAlpha = true }, nameFade = new() { KeepsAlpha = true };
    private readonly CanvasGroup actionsFade = new() { Alpha = 0 };
    private RectTransform? sheet; // null: it hasn't begun
    private Tween? way;
    private float share;

    public required HomeView_ChallengeOption Games { get; init; }

    /// <summary>The buttons below the cards: there is no room for them yet.</summary>
    public required Element Actions { get; init; }

    protected override void OnEnabled()
    {
        sheet = Games.GameObject.GetAbove<DesignUnits>()!.Rect;
        logo.Raise(Games.Row.Transform.Parent!, new Surround(Theme.Day)).Add(logoFade);
        name.Raise(sheet, new Surround(Theme.Day)).Add(nameFade);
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
        if (Games.MiddleCard?.GameObject.Need<CarouselCard>() is not { } card || way is null or { IsDone: true })
        {
            End();
            return;
        }

        card.LivedSeconds = OneArrowSeconds;
        var (row, picture) = (Games.Row.Rect, card.GameObject.GetBelow<Picture>()!);
        row.LocalScale = Vector3.One;
        var seen = picture.PlaceOf(target);
        var onRow = row.ToLocal(picture.Rect.ToWorld(new Vector3(seen.Centre, 0))).XY();
        var parent = (RectTransform)row.Parent!;
        var onScreen = parent.ToLocal(sheet!.ToWorld(new Vector3(Logo.FromMiddle, 0))).XY() - parent.Rect.Centre;

        var size = float.Lerp(Logo.TargetUnits / seen.Width, 1, share);
        logo.Rect.LocalScale = new Vector3(size * seen.Width / Logo.TargetUnits);
        logo.Rect.AnchoredPosition = Vector2.Lerp(onScreen, onRow, share);
        row.LocalScale = new Vector3(size);
        row.AnchoredPosition = logo.Rect.AnchoredPosition - onRow * size;
        // The card of those who shoot with guns shows no arrow.
        logoFade.Alpha = (1 - share) * 5;
        actionsFade.Alpha = share * 2 - 1;
    }

    private void End()
    {
        (Games.Row.Rect.LocalScale, Games.Row.Rect.AnchoredPosition) = (Vector3.One, Vector2.Zero);
        Games.Row.ShowsName = true;
        logo.Destroy();
        name.Destroy();
        actionsFade.Destroy();
        Destroy();
    }
}
