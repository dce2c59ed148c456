using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>Hides the whole game while something changes behind it. Buttons beneath go on working.</summary>
public sealed class Curtain : Element
{
    private readonly Image cloth = new() { Color = Theme.Night.Page.WithAlpha(0), IsHitTarget = false };

    public Tween FadeTo(float alpha, float seconds) => cloth.FadeTo(alpha, seconds);

    protected override void Compose(Surround surround) => GameObject.Add(cloth);
}
