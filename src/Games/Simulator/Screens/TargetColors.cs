/*
 * Offers one ball for each colour that the effect manager lists. The manager holds the choice: a
 * click stores the index there, and Refresh reads it back to mark the ball.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The colours that targets can have, of which the player chooses one.</summary>
internal sealed class TargetColors : Section
{
    private readonly ColorBall[] balls;

    public TargetColors()
    {
        balls = new ColorBall[ScreenEffectManager.TargetColors.Count];
        for (var i = 0; i < balls.Length; i++)
        {
            // A copy for each ball: the lambdas would otherwise share i, which equals balls.Length
            // once the loop ends.
            var index = i;
            balls[i] = new ColorBall { Color = ScreenEffectManager.TargetColors[i], Clicked = () => Choose(index) };
        }
    }

    /// <summary>Shows what is set now.</summary>
    public void Refresh()
    {
        for (var i = 0; i < balls.Length; i++) balls[i].IsChosen = i == ScreenEffectManager.GetInstance().GetTargetColorIndex();
    }

    protected override Element Build() => new Row { Align = Alignment.MiddleRight, Children = balls };

    private void Choose(int index)
    {
        ScreenEffectManager.GetInstance().SetTargetColorIndex(index);
        Refresh();
    }
}
