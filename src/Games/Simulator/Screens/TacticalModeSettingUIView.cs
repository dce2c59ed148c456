/*
 * Shows a target in the middle of the screen and counts down while the player aims at it. At the
 * end of the count it resets the aim, rests briefly and hides itself. The routine lives only as
 * long as the view is shown: showing starts it from the top, hiding stops it.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Whoever trains without a crosshair first shows where the middle of the screen is.</summary>
public sealed class TacticalModeSettingUIView : BaseUIView
{
    private const int Seconds = 10, SecondsToRest = 2;
    private const float TargetUnits = 180;

    private readonly Number number = new() { Name = "Seconds", Wraps = false, Align = Alignment.MiddleCenter };

    protected override Element Build() => new Area
    {
        Children =
        [
            new Veil(),
            new Picture
            {
                Path = "art/target-face", Width = TargetUnits, Height = TargetUnits, IsWhole = true,
                Place = Place.At(Alignment.MiddleCenter),
            },
            new Column
            {
                Place = Place.Top(new Edges(0, 0, 0, 28)), Spacing = 0, Align = Alignment.UpperCenter, Children = [number],
            },
            new Glass
            {
                Place = Place.At(Alignment.LowerCenter, new Edges(0, 48, 0, 0)), Padding = new Edges(32, 18),
                Children = [new Symbol { Icon = Icons.Recenter }, new Heading { Key = "lab_centre", Wraps = false }],
            },
        ],
    };

    protected override void OnShowCallBack() => Start(CountDown());

    /// <summary>
    /// Without this, a view hidden early would still reset the aim when its count ran out.
    /// </summary>
    protected override void OnHideCallBack() => StopRoutines();

    private IEnumerator<Wait> CountDown()
    {
        // The 0 stands for a second too: 10 down to 0 are eleven numbers, so the aim is reset
        // after 11 seconds and the view hides after 13.
        for (var left = Seconds; left >= 0; left--)
        {
            number.Text = left.ToString(CultureInfo.InvariantCulture);
            yield return Wait.Seconds(1);
        }

        Main.GetInstance().ResetAim();
        yield return Wait.Seconds(SecondsToRest);
        UIManager.GetInstance().HideUIView(this);
    }
}
