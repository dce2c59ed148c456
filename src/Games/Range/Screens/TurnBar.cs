using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Range.Screens;

/// <summary>A line in the player's colour, which runs out with the time for a shot.</summary>
internal sealed class TurnBar : Element
{
    private readonly RectTransform rest = RectTransform.Filling();

    public required Tone Tone { get; init; }

    /// <param name="share">from 0 to 1</param>
    public void Show(float share) => rest.AnchorMax = new(Math.Clamp(share, 0, 1), 1);

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(8, 8, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = surround.Theme.Groove, Radius = 4, IsHitTarget = false });
        var color = Tone == Tone.Blue ? surround.Theme.Blue : surround.Theme.Orange;
        Add("Rest", rest, new Plate { Color = color, Radius = 4, IsHitTarget = false });
    }
}
