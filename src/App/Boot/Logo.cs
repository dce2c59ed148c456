using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.App.Boot;

/// <summary>The start shows a target with an arrow, just as it is on the first card of the home screen.</summary>
public sealed class Logo : Element
{
    public const float TargetUnits = 300;

    /// <summary>Where its middle is, seen from that of the screen.</summary>
    public static readonly Vector2 FromMiddle = new(0, 62);

    private static readonly Slot<bool> leads = new(static () => false);

    public Logo() => (Width, Height, Place)
        = (TargetUnits, TargetUnits, Place.At(Alignment.MiddleCenter, new Edges(0, FromMiddle.Y * 2, 0, 0)));

    /// <summary>Whether its arrow is still to come.</summary>
    public bool IsToBeHit { get; init; }

    /// <summary>Whether it was on the screen until now, for the next one to begin with. Said once.</summary>
    public static bool Take()
    {
        var isLeading = leads.Value;
        leads.Value = false;
        return isLeading;
    }

    internal static void LeadOn() => leads.Value = true;

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Drawing("target-face"));
        var arrow = RectTransform.Standing(Alignment.MiddleCenter, 177.6f, 101, 94.9f, 53.6f);
        Add("Arrow", arrow, Drawing("arrow"));
        if (IsToBeHit) GameObject.Add(new LogoShot { Arrow = arrow });
    }

    private Image Drawing(string name) => new() { Sprite = Stage.Resources.Sprite("art/" + name), IsHitTarget = false };
}
