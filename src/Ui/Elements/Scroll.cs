using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// A column that may be longer than its place. It is dragged by hand; for the bow it has buttons, as soon as it is too long.
/// </summary>
public sealed class Scroll : Group
{
    // Beside cards, so that their shadows are not cut off, and down to the end of the page.
    private static readonly Edges Bleed = new(30, 28, 30, 10);

    private const float PageShare = 0.8f;
    private const float TurnSeconds = 0.35f;

    private readonly RectTransform window = RectTransform.Filling();
    private readonly RectTransform content = new()
    {
        AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default,
    };
    private readonly IconButton up = new() { Icon = Icons.Up, IsSmall = true };
    private readonly IconButton down = new() { Icon = Icons.Down, IsSmall = true };
    private readonly Column turn;
    private readonly Clip clip = new();
    private Tween? turning; // null: it was never turned
    private bool isRefilled;

    public Scroll()
        => turn = new Column { Name = "Turn", Children = [up, down], Align = Alignment.MiddleCenter, IsVisible = false };

    public float Spacing { get; init; } = 18;

    /// <summary>What it holds gets at least the whole window: so it can stand in its middle.</summary>
    public bool Fills { get; init; }

    protected override Transform Inside => content;

    protected override Surround Within => Surround with { Flow = Axis.Upright };

    /// <summary>What comes then begins at the top.</summary>
    public override void Clear()
    {
        base.Clear();
        GoToTop();
        isRefilled = true;
    }

    public void GoToTop()
    {
        turning?.Kill();
        content.AnchoredPosition = default;
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new HorizontalLayout
        {
            Spacing = 20, ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandHeight = true,
        });
        var place = Add("Place", new RectTransform(), new LayoutElement { FlexibleWidth = 1 },
            new ScrollView { Content = content, Window = window });
        Hang(place.Transform, "Window", window, new Plate { Color = Color.Clear }, clip);
        var bleed = surround.IsOnCard ? default : Bleed;
        (window.OffsetMin, window.OffsetMax) = (new Vector2(-bleed.Left, -bleed.Bottom), new Vector2(bleed.Right, bleed.Top));
        var flow = Flows.Upright(Spacing, bleed);
        flow.ChildForceExpandHeight = Fills;
        Hang(window, "Content", content, flow, new FitToContent { Height = Fills ? FitMode.Filling : FitMode.Preferred });
        RaiseChildren();

        up.Clicked = () => Turn(-1);
        down.Clicked = () => Turn(1);
        turn.Raise(Transform, surround with { Flow = Axis.Across });
    }

    protected override void OnAfterFrame()
    {
        // Its buttons come and go with what needs them, not a picture later.
        if (isRefilled) Stage.Canvases.Rebuild(Transform);
        isRefilled = false;

        var beyond = content.Height - window.Height;
        turn.IsVisible = beyond > 1;
        // What grows under the pointer may reach beyond a window that shows everything.
        clip.Enabled = beyond > 1 || MathF.Abs(content.AnchoredPosition.Y) > 1;
        if (beyond <= 1) return;

        var at = content.AnchoredPosition.Y;
        up.IsOff = at < 1;
        down.IsOff = at > beyond - 1;
    }

    private void Turn(int pages)
    {
        turning?.Kill();
        var start = content.AnchoredPosition;
        var goal = Math.Clamp(start.Y + pages * window.Height * PageShare, 0, MathF.Max(0, content.Height - window.Height));
        turning = Stage.Tweens.Number(start.Y, goal, TurnSeconds, y => content.AnchoredPosition = start with { Y = y })
            .Eased(Ease.OutCubic).Unscaled().On(this);
    }
}
