/*
 * Builds a flat bar with a button on it, which the drag bar component moves along.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Widgets.Jigsaw;

/// <summary>The way of the handle that moves the piece.</summary>
internal sealed class JigsawTrack : Element
{
    private const float HeightUnits = 64, HandleWidth = 96;

    /// <summary>
    /// Exists before Compose puts it on an object, so its events can be subscribed to early.
    /// </summary>
    public ValidateJigsawDragBar Handle { get; } = new();

    public override Extent Wants(Axis axis) => axis == Axis.Across ? Extent.None : new Extent(HeightUnits, HeightUnits, -1);

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Box { Color = surround.Theme.Sunken, Radius = HeightUnits / 2, IsHitTarget = false });

        var (plate, button) = (new Plate { Radius = HeightUnits / 2 }, new Engine.Controls.Button());
        var sign = new Symbol { Icon = Icons.Next, Place = Place.At(Alignment.MiddleCenter) };
        // The handle takes its parent as the track and can go that width less its own: 304 units
        // on a track of 400. It starts at the left end, where its Value is 0.
        var handle = Add("Handle", RectTransform.Standing(Alignment.MiddleLeft, HandleWidth, HeightUnits), plate, button, Handle);
        sign.Raise(handle.Transform, surround with { Flow = null });
        handle.Add(new Skin(button, plate, surround.Theme) { Inks = [sign], Coat = Coat.Primary(surround) });
    }
}
