/*
 * Runs a shown whole number towards its latest target and shows the difference from the target
 * before it. SetNum starts each run, and the tween writes every step through SetCurrentValue,
 * which keeps the text and currentValue equal. Init stops a run and returns both numbers to 0.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A score that runs to each new value, and what was won or lost beside it.</summary>
public sealed class JumpingNumberTextComponent : Section
{
    private const float Seconds = 2, OutlineUnits = 4, ChangeUnits = 56;

    private static readonly Color won = "#FF0000", lost = "#00FF00";

    private readonly Number viewText = new(Lettering.Title)
    {
        Name = "Score", Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter,
    };

    private Tween? m_Tweener; // null: it never ran
    private int currentValue;
    /// <summary>
    /// Where the number is heading; during a run it differs from currentValue, which is what is
    /// shown.
    /// </summary>
    private int endValue;

    /// <summary>Hangs right below whatever it is put on.</summary>
    public Title incNumText { get; } = new()
    {
        Name = "Change", Wraps = false, IsVisible = false,
        Place = Place.At(Alignment.LowerCenter, new Edges(0, -ChangeUnits, 0, 0)),
    };

    public int GetCurrentValue() => currentValue;

    public void SetCurrentValue(int value) => viewText.Value = currentValue = value;

    public void Init()
    {
        // Killed before the reset, or its next step would write over the 0.
        m_Tweener?.Kill();
        SetCurrentValue(endValue = 0);
        incNumText.IsVisible = false;
    }

    public void SetNum(int end)
    {
        // Measured from the last target, not from what is shown: at 40 on the way to 100, a new
        // end of 130 shows +30 and runs from 40.
        var change = end - endValue;
        endValue = end;
        incNumText.IsVisible = change != 0;
        if (change != 0)
        {
            incNumText.Text = change.ToString("+0;-0", CultureInfo.InvariantCulture);
            var words = incNumText.GameObject.Need<TextGraphic>();
            words.Color = change > 0 ? won : lost;
            // It has no ground of its own.
            if (words.Get<Outline>() is null)
                words.GameObject.Add(new Outline { Color = Theme.Night.Page, Width = OutlineUnits });
            (incNumText.Get<Jump>() ?? incNumText.GameObject.Add(new Jump())).Play();
        }

        m_Tweener?.Kill();
        // With a change the tween runs even if the number already stands at end, because its last
        // step hides the change.
        if (GetCurrentValue() == end && change == 0) return;
        m_Tweener = Stage.Tweens.Whole(GetCurrentValue(), end, Seconds, SetCurrentValue).Eased(Ease.OutQuad).On(this)
            .Then(() => incNumText.IsVisible = false);
    }

    protected override Element Build() => viewText;
}
