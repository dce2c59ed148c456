/*
 * Shows a rank as a number in the middle, over a disc that is drawn for ranks 1 to 3 only; setting
 * Rank switches disc, ink and text together.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A place in a ranking: the first three have a medal, the others a number.</summary>
public sealed class PlaceMark : Element
{
    /// <summary>For the first three.</summary>
    public static readonly Color[] Medals = [Theme.Gold, "#DDE6EA", "#EDBD96"];

    private readonly Plate medal = new() { Radius = 22, IsHitTarget = false };
    private readonly Strong number = new() { Name = "RankNum", IsSteady = true, Wraps = false, Align = Alignment.MiddleCenter };

    /// <summary>From 1 on; 0: the player has none</summary>
    public int Rank
    {
        // Set it after the mark is raised: composing the number colours it by its tone, which
        // would undo the ink given here.
        set
        {
            medal.Enabled = value is >= 1 and <= 3;
            // Rank 3 takes Medals[2]; the check before keeps the index within the array.
            if (medal.Enabled) medal.Color = Medals[value - 1];
            ((IInked)number).TakeInk(medal.Enabled ? Theme.OnGold : Surround.Theme.Ink);
            number.Text = value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "";
        }
    }

    public override Extent Wants(Axis axis) => axis == Axis.Across ? new Extent(64, 64, -1) : new Extent(44, 44, -1);

    protected override void Compose(Surround surround)
    {
        Add("Medal", RectTransform.Standing(Alignment.MiddleCenter, 44, 44), medal);
        number.Raise(Transform, surround with { Flow = null });
    }
}
