using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Widgets;

/// <summary>A picture with a title below it, which is seen while the card is the chosen one of its <see cref="Carousel"/>.</summary>
public sealed class CarouselCard : PushButton
{
    internal const float FooterUnits = 82;

    /// <summary>The footer covers the round corners at the lower end of the picture.</summary>
    internal const float GrowthUnits = FooterUnits - RadiusUnits;

    private const float RadiusUnits = 28;

    private readonly Heading title = new() { Wraps = false };
    private readonly Caption detail = new() { Tone = Tone.Soft, Wraps = false };
    private readonly RectTransform footer = new() { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new Vector2(0.5f, 0), SizeDelta = Vector2.Zero };
    private readonly CanvasGroup fade = new();
    private RectTransform? picture; // null: it stands on no screen yet
    private float nearness;

    /// <summary>Of a drawing that came with the game, as "art/archery".</summary>
    public required string Picture { get; init; }

    /// <summary>Of its title. null: it shows a plain <see cref="Text"/></summary>
    public string? Key { get => title.Key; set => title.Key = value; }

    public string Text { get => title.Text; set => title.Text = value; }

    /// <summary>A line below the title, as the best result.</summary>
    public string Detail { get => detail.Text; set => detail.Text = value; }

    /// <summary>1: in the middle, 0: a whole step away.</summary>
    internal float Nearness
    {
        get => nearness;
        set
        {
            nearness = value;
            if (picture is null) return;
            picture.OffsetMin = new Vector2(0, GrowthUnits * nearness);
            footer.SizeDelta = new Vector2(0, FooterUnits * nearness);
            footer.GameObject.IsSwitchedOn = nearness > 0;
            fade.Alpha = nearness * 2 - 1;
        }
    }

    protected override void Compose(Surround surround)
    {
        var theme = surround.Theme;
        Dress(new Coat(theme.Card, theme.Pressed, theme.Ink, ThrowsShadow: true), RadiusUnits, surround);
        picture = (RectTransform)new Picture { Path = Picture, Radius = RadiusUnits }.Raise(Transform, surround).Transform;

        Add("Footer", footer, new Clip());
        var face = new GameObject("Face", new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(0, FooterUnits + RadiusUnits * 2) })
        {
            With = [new Box { Color = theme.Card, Radius = RadiusUnits, IsHitTarget = false }],
        };
        face.Transform.SetParent(footer, keepWorldPose: false);
        var words = new Row
        {
            Place = Place.Bottom(), Height = FooterUnits, Padding = new Edges(28, 0, 16, 0),
            Children =
            [
                new Column { Share = 1, Spacing = 0, Children = [title, detail] },
                new Disc { Icon = Icons.Play },
            ],
        };
        words.Raise(footer, surround with { IsOnCard = true }).Add(fade);
        Nearness = nearness;
    }
}
