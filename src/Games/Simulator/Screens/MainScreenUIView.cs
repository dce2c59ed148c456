/*
 * Offers three cards, each of which leads to another view by its name. All moves go through GoTo,
 * whether from a card or from the way back.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The three ways through the room.</summary>
public sealed class MainScreenUIView : BaseUIView
{
    private const float PictureUnits = 200;

    protected override Element Build() => new LabPage
    {
        Back = Leave, Heading = new Title { Key = "ShotSimulator", Wraps = false },
        Content = new Row
        {
            Spacing = 24, IsEven = true, Stretches = true,
            Children =
            [
                Way("lab_drills", Icons.Drill, nameof(TrainTaskInfoUIView)),
                Way("lab_settings", Icons.Settings, nameof(SettingUIView)),
                Way("home_ranking", Icons.Ranking, nameof(RankingUIView)),
            ],
        },
    };

    /// <summary>
    /// The way back does not depend on where the player came from: it ends at the drills, as the
    /// first card does.
    /// </summary>
    protected override void Leave() => GoTo(nameof(TrainTaskInfoUIView));

    /// <summary>
    /// The key serves both as the name of the element and as the key of its title. The view is
    /// given as a type's name, and nameof at the callers lets the compiler catch a renamed class.
    /// </summary>
    private CardButton Way(string key, Icon icon, string view) => new()
    {
        Name = key, Clicked = () => GoTo(view), Align = Alignment.MiddleCenter, Spacing = 24,
        Children = [new Symbol { Icon = icon, Size = PictureUnits, Tone = Tone.Soft }, new Title { Key = key, Wraps = false }],
    };
}
