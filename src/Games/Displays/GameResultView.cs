/*
 * Fills and shows the dialog at the end of a session: its length, its shots and the calories
 * worked out from them. The figures and units are fields, so that Build can set them in rows while
 * setGameResultInfo writes them and hides the parts that are nought. GlobalData.IsGun is read in
 * both, for the wording of the shots row and for the calories of a shot, so it has to stay the
 * same between them. The back button only calls OnBackClicked; where the player goes from here is
 * up to whoever has set it.
 */
using System.Globalization;
using Fletchwise.App.Playing;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>How long a session was, how many shots and how many calories. After it the player leaves the game.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_GameResultView)]
public sealed class GameResultView : ViewBase, IGameResultView
{
    /// <summary>
    /// In kilocalories, the unit that Build writes beside them: 10 arrows make 4.44, 10 shots of a
    /// gun 0.888.
    /// </summary>
    private const double CaloriesOfArrow = 0.444, CaloriesOfShot = 0.0888;
    private const int OrderAboveGames = 50;

    private readonly Heading gameName = new() { Name = "gameName" };
    private readonly Number hour = Figure("hour"), min = Figure("min"), second = Figure("second");
    private readonly Caption hours = Unit("result_hours"), minutes = Unit("result_minutes"), seconds = Unit("result_seconds");
    private readonly Number shootCount = Figure("shootCount"), calories = Figure("calories");

    public Action? OnBackClicked { get; set; }

    protected override int? SortOrder => OrderAboveGames;

    public void setGameResultInfo(string gameNameID, int time, int shootCount)
    {
        // Without a name the heading is hidden, and its key stays as it was.
        gameName.IsVisible = gameNameID != "";
        if (gameNameID != "") gameName.Key = gameNameID;
        (hour.Value, min.Value, second.Value) = (time / 3600, Math.Max(0, time % 3600 / 60), Math.Max(0, time % 60));
        // What is nought says nothing, unless all is.
        hour.IsVisible = hours.IsVisible = hour.Value > 0;
        // Each unit goes with its figure: 3725 seconds show 1, 2 and 5, while 3600 show the hour
        // alone.
        min.IsVisible = minutes.IsVisible = min.Value > 0;
        // Below 1 the seconds stay, so the row keeps a figure. That covers a negative time too:
        // its hours are hidden, and the rest was raised to 0.
        second.IsVisible = seconds.IsVisible = second.Value > 0 || time < 1;
        this.shootCount.Value = shootCount;
        var caloriesOfEach = GlobalData.IsGun ? CaloriesOfShot : CaloriesOfArrow;
        // Seven significant digits drop the rounding noise of the product: 25 arrows give 11.1.
        // The culture keeps the decimal point the same in every language.
        calories.Text = (shootCount * caloriesOfEach).ToString("G7", CultureInfo.InvariantCulture);
    }

    public void OnClick_Back() => OnBackClicked?.Invoke();

    protected override Element Build() => new Dialog
    {
        Width = 620, Spacing = 20,
        Children =
        [
            gameName,
            Line(
                Icons.Timer, "result_time",
                hour, hours, min, minutes, second, seconds),
            new Rule(),
            GlobalData.IsGun ? Line(Icons.Bullet, "result_shots", shootCount) : Line(Icons.Arrow, "result_arrows", shootCount),
            new Rule(),
            Line(Icons.Flame, "result_calories", calories, Unit("result_kilocalories")),
            new Row
            {
                Align = Alignment.MiddleCenter, Padding = new Edges(0, 0, 0, 12),
                Children = [new PrimaryButton { Key = "common_back", Icon = Icons.Home, Clicked = OnClick_Back }],
            },
        ],
    };

    protected override void OnStarted()
    {
        GameObject.Add(new KeyBoardNavigation());
        // OnDestroyed removes it again with the same key, this view; the two calls have to stay a
        // pair.
        SimulateMouseController.ins?.AddOpenLocker(this);
    }

    protected override void OnDestroyed() => SimulateMouseController.ins?.RemoveOpenLocker(this);

    private static Number Figure(string name) => new(Lettering.Heading) { Name = name, Wraps = false };

    private static Caption Unit(string key) => new() { Key = key, Tone = Tone.Soft, Wraps = false };

    private static Row Line(Icon icon, string key, params Element[] values) => new()
    {
        Name = key, Spacing = 10,
        Children =
        [
            new Symbol { Icon = icon, Tone = Tone.Soft },
            new Body { Key = key, Share = 1, Align = Alignment.MiddleLeft },
            .. values,
        ],
    };
}
