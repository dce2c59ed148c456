using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A thing on a soft ground: somebody's controller, what the shop has.</summary>
public sealed class Showcase : Element
{
    private readonly Picture picture = new() { IsWhole = true, Place = Place.Filling(16) };

    /// <summary>Of a drawing that came with the game, as "art/device-bow".</summary>
    public string? Path { get => picture.Path; set => picture.Path = value; }

    public Tone Tone { get; init; }

    /// <summary>Whose it is: 1 or 2; 0: nobody's</summary>
    public int Player { get; init; }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = surround.Theme.SoftOf(Tone).Fill, Radius = 16, IsHitTarget = false });
        var within = surround with { Flow = null };
        picture.Raise(Transform, within);
        if (Player > 0) new PlayerMark { Player = Player, Place = Place.At(Alignment.UpperLeft, 14) }.Raise(Transform, within);
    }
}
