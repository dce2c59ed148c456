using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;

namespace Fletchwise.App.Boot;

/// <summary>What the game is called, below its <see cref="Logo"/>.</summary>
public sealed class LogoName : Element
{
    private const float BelowMiddleUnits = 164;

    public LogoName() => (Width, Height, Place)
        = (800, 90, Place.At(Alignment.MiddleCenter, new Edges(0, 0, 0, BelowMiddleUnits * 2)));

    protected override void Compose(Surround surround) => GameObject.Add(new Text
    {
        Content = "Fletchwise", FontSize = 72, Weight = 800, LetterSpacing = -0.015f, Color = Color.White,
        Alignment = Alignment.MiddleCenter, IsHitTarget = false,
    });
}
