/*
 * Shows one of two cards above a shared row of buttons: the name and instructions at first, the
 * score once ShowScores was called. The constructor makes the elements, Build lays them out, and
 * OnStarted ties the jump and the clicks to them. Whoever owns the menu sets the two callbacks and
 * decides through HasWaysOn when the buttons can be seen.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Before a game its name and what to do, after it the score; and the ways on.</summary>
public sealed class FruitMenu : Section
{
    private readonly PrimaryButton start = new() { Name = "StartBtn", Icon = Icons.Play, Key = "common_start" };
    private readonly Button back = new() { Name = "HomeBtn", Icon = Icons.Home, Key = "common_back" };
    private readonly Display scores = new() { Name = "Scores", Wraps = false, IsSteady = true };
    private readonly Jump jump = new();
    private readonly Row waysOn;
    private readonly Area logo, gameOverPanel;

    public FruitMenu()
    {
        waysOn = new Row
        {
            Name = "WaysOn", Place = Place.At(Alignment.LowerCenter, new Edges(0, 44, 0, 0)), Children = [back, start],
        };
        logo = new Area
        {
            Name = "Logo",
            Children = [Plate(new Title { Key = "FruitExpert" }, new Body { Key = "fruit_how-to", Wraps = false })],
        };
        gameOverPanel = new Area
        {
            Name = "GameOverPanel", IsVisible = false,
            Children = [Plate(new Symbol { Icon = Icons.Fruit, Size = 72, Tone = Tone.Red }, scores)],
        };
    }

    public Action? StartWanted { get; set; }

    public Action? Left { get; set; }

    /// <summary>Whether a game can begin.</summary>
    public bool HasWaysOn
    {
        set
        {
            waysOn.IsVisible = value;
            // The jump hangs on the score, not on the buttons, so the number hops at the moment
            // the ways on appear.
            if (value) jump.Play();
        }
    }

    /// <summary>How far the score hangs above its place.</summary>
    public float PanelHeight { set => gameOverPanel.Transform.LocalPosition = new Vector3(0, value, 0); }

    public void ShowScores(int score)
    {
        scores.Text = string.Create(CultureInfo.InvariantCulture, $"Scores   {score}");
        start.Key = "common_again";
        // The swap goes one way: nothing in this class brings the logo back.
        logo.IsVisible = false;
        gameOverPanel.IsVisible = true;
    }

    protected override Element Build() => new Area { Children = [logo, gameOverPanel, waysOn] };

    protected override void OnStarted()
    {
        scores.GameObject.Add(jump);
        // The callback is looked up at each click, so it may be set or replaced after the start;
        // while it is null a click does nothing.
        start.Clicked = () => StartWanted?.Invoke();
        back.Clicked = () => Left?.Invoke();
        GameObject.Add(new KeyBoardNavigation());
    }

    /// <summary>
    /// Both cards get the same place, 100 units higher than the buttons, so the score stands where
    /// the logo was.
    /// </summary>
    private static Card Plate(params Element[] children) => new()
    {
        Place = Place.At(Alignment.LowerCenter, new Edges(0, 144, 0, 0)), IsHigh = true, Padding = new Edges(56, 28),
        Spacing = 10, Align = Alignment.UpperCenter, Children = children,
    };
}
