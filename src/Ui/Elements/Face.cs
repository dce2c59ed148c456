using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A player's picture, round. Where it comes from a server, a drawn face stands in until it is here.</summary>
public sealed class Face : Element
{
    private const string StandIn = "art/avatar-1";

    private readonly Image image = new() { IsHitTarget = false, Covers = true };
    private readonly Plate dot = new() { Radius = 99, IsHitTarget = false };
    private string path = StandIn;
    private string? address;
    private bool? isOnline;

    /// <summary>Of a drawn face, as "art/avatar-3".</summary>
    public string Path
    {
        get => path;
        set
        {
            path = value;
            if (Stands) Load();
        }
    }

    /// <summary>Of a picture on a server; null or empty: the drawn face</summary>
    public string? Address
    {
        get => address;
        set
        {
            address = value;
            if (Stands) Load();
        }
    }

    /// <summary>null: it is not said</summary>
    public bool? IsOnline
    {
        get => isOnline;
        set
        {
            isOnline = value;
            ShowDot();
        }
    }

    /// <summary>Its ring: blue for player 1, orange for player 2, gold for the first place; plain: none</summary>
    public Tone Ring { get; init; }

    public float Size { get; init; } = 72;

    public override Extent Wants(Axis axis) => new(Size, Size, -1);

    protected override void Compose(Surround surround)
    {
        if (Ring != Tone.Plain)
        {
            Add("Ring", RectTransform.Filling(-12), new Plate
            {
                Color = Ring == Tone.Gold ? Theme.Gold : surround.Theme.Of(Ring), Radius = 999, IsHitTarget = false,
            });
            Add("Gap", RectTransform.Filling(-6), new Plate { Color = Color.White, Radius = 999, IsHitTarget = false });
        }

        image.Radius = Size / 2;
        GameObject.Add(new Plate { Color = surround.Theme.Sunken, Radius = Size / 2, IsHitTarget = false });
        Add("Picture", RectTransform.Filling(), image);

        var units = Math.Clamp(Size / 3.1f, 18, 26);
        dot.FrameWidth = 3;
        dot.Frame = surround.Theme.Card;
        Add("Online", RectTransform.Standing(Alignment.LowerRight, units, units, 1, -1), dot);
        ShowDot();
        Load();
    }

    private void ShowDot()
    {
        dot.Enabled = isOnline is not null;
        dot.Color = isOnline == true ? "#22A565" : "#A9B8B5";
    }

    private void Load()
    {
        image.Sprite = Stage.Resources.Sprite(path);
        if (address is { Length: > 0 } wanted)
            PictureCache.Load(wanted, this, sprite =>
            {
                if (wanted == address) image.Sprite = sprite;
            });
    }
}
