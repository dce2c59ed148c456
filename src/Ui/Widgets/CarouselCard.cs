using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Widgets;

/// <summary>A picture in a <see cref="Carousel"/>, with a title below it while it is the named one.</summary>
public sealed class CarouselCard : PushButton
{
    internal const float FooterUnits = 82;

    private const float RadiusUnits = 28;
    private const float NameSeconds = 0.2f, UnnameSeconds = 0.1f, LiftSeconds = 0.2f, LiftUnits = 18;

    /// <summary>The footer covers the round corners at the lower end of the picture.</summary>
    private const float GrowthUnits = FooterUnits - RadiusUnits;

    private readonly Heading title = new() { Wraps = false };
    private readonly Caption detail = new() { Tone = Tone.Soft, Wraps = false };
    private readonly RectTransform footer = AtBottom(0);
    private readonly RectTransform foot = AtBottom(0, pivot: 1);
    private readonly CanvasGroup fade = new();
    private Picture? picture; // null: it stands on no screen yet
    private float lift; // 0: at its place, 1: as high as it goes
    private float naming; // 0: a picture alone, 1: its whole footer is open

    /// <summary>Of a drawing that came with the game, as "art/archery".</summary>
    public required string Picture { get; init; }

    /// <summary>Of its title. null: it shows a plain <see cref="Text"/></summary>
    public string? Key { get => title.Key; set => title.Key = value; }

    public string Text { get => title.Text; set => title.Text = value; }

    /// <summary>Of a line below the title, as the best result. null: it shows a plain <see cref="Detail"/></summary>
    public string? DetailKey
    {
        get => detail.Key;
        set
        {
            detail.Key = value;
            detail.IsVisible = value is not null;
        }
    }

    /// <summary>Fill the gaps of the text of <see cref="DetailKey"/>.</summary>
    public object?[] DetailArguments { get => detail.Arguments; set => detail.Arguments = value; }

    public string Detail { get => detail.Text; set => detail.Text = value; }

    /// <summary>It can't be played yet.</summary>
    public bool IsLocked { get; init; }

    /// <summary>Since its name stands below it: what moves in its picture goes by this.</summary>
    public float LivedSeconds { get; set; }

    internal bool IsNamed
    {
        get;
        set
        {
            field = value;
            if (!value) LivedSeconds = 0;
        }
    }

    internal bool IsLifted { get; set; }

    /// <summary>It is not in the middle: the arrow keys bring it there before they mark it.</summary>
    internal bool IsBeside { get; set; } = true;

    protected override string UsualName => title.Key ?? base.UsualName;

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        detail.IsVisible = detail.Key is not null || detail.Text.Length > 0;
        Dress(new Coat(theme.Card, theme.Pressed, theme.Ink, ThrowsShadow: true), RadiusUnits, surround);
        picture = new Picture { Path = Picture, Radius = RadiusUnits, IsLocked = IsLocked };
        picture.Raise(Transform, surround);

        // Where it has risen from it is still pointed at: else it would fall and rise again under a mouse at its lower edge.
        Add("Foot", foot, new Plate { Color = Color.Clear, Reach = ReachUnits });
        Add("Footer", footer, new Clip());
        var face = new Box { Color = theme.Card, Radius = RadiusUnits, IsHitTarget = false };
        Hang(footer, "Face", AtBottom(FooterUnits + RadiusUnits * 2), face);
        var words = new Row
        {
            Place = Place.Bottom(), Height = FooterUnits, Padding = new Edges(28, 0, 16, 0),
            Children =
            [
                new Column { Share = 1, Spacing = 0, Children = [title, detail] },
                new Disc { Icon = IsLocked ? Icons.Lock : Icons.Play, IsPrimary = !IsLocked },
            ],
        };
        words.Raise(footer, surround with { IsOnCard = true }).Add(fade);
        Open(IsNamed ? 1 : 0);
    }

    // It comes into sight as it is to be, and changes before the player's eyes.
    protected override void OnEnabled()
    {
        if (picture is not null) Open(IsNamed ? 1 : 0);
    }

    protected override void OnFrame()
    {
        Live();
        var (name, height) = (IsNamed ? 1 : 0, IsLifted ? 1 : 0);
        if (naming == name && lift == height) return;
        lift = Vectors.Towards(lift, height, Clock.UnscaledFrameSeconds / LiftSeconds);
        Open(Vectors.Towards(naming, name, Clock.UnscaledFrameSeconds / (IsNamed ? NameSeconds : UnnameSeconds)));
    }

    private static RectTransform AtBottom(float height, float pivot = 0) => new()
    {
        AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new Vector2(0.5f, pivot), SizeDelta = new Vector2(0, height),
    };

    /// <summary>Something moves in its picture now and then, as long as nothing else is to be looked at.</summary>
    private void Live()
    {
        if (IsNamed && naming == 1 && !IsLocked && OpenPages.All.Count == 0) LivedSeconds += Clock.UnscaledFrameSeconds;
        picture?.Moment = LivedSeconds > 0 ? LivedSeconds : null;
    }

    private void Open(float share)
    {
        naming = share;
        var eased = 1 - (1 - share) * (1 - share);
        Rect.OffsetMin = new Vector2(0, GrowthUnits * (1 - eased) + LiftUnits * lift);
        Rect.OffsetMax = new Vector2(0, LiftUnits * lift);
        foot.SizeDelta = new Vector2(0, LiftUnits * lift);
        if (picture is not null) picture.Rect.OffsetMin = new Vector2(0, GrowthUnits * eased);
        footer.SizeDelta = new Vector2(0, FooterUnits * eased);
        footer.GameObject.IsSwitchedOn = eased > 0;
        fade.Alpha = eased * 2 - 1;
    }
}
