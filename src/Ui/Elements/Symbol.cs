/*
 * Draws one icon in a square image. Tone and TakeInk write the same colour, so the later of them
 * wins, and Compose sets it by the tone once more; an ink therefore has to come after raising.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>An icon on its own.</summary>
public sealed class Symbol : Element, IInked
{
    private readonly Image image = new() { IsHitTarget = false };
    private Icon icon = Icons.Info;
    private Tone tone;

    public required Icon Icon
    {
        get => icon;
        set
        {
            icon = value;
            // Until it stands, the icon is only kept; Compose then hands its sprite to the image.
            if (Stands) image.Sprite = value.Sprite;
        }
    }

    public Tone Tone
    {
        get => tone;
        set
        {
            tone = value;
            image.Color = Surround.Theme.Of(value);
        }
    }

    public float Size { get; init; } = 32;

    void IInked.TakeInk(Color ink) => image.Color = ink;

    protected override string UsualName => icon.Name;

    public override Extent Wants(Axis axis) => new(Size, Size, -1);

    protected override void Compose(Surround surround)
    {
        image.Sprite = icon.Sprite;
        image.Color = surround.Theme.Of(tone);
        image.KeepsAspect = true;
        GameObject.Add(image);
    }
}
