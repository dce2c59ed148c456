/*
 * Opens a page with a text field, a switch and a tall button, and works it by keys alone. The
 * constructor shows the page, switches off the virtual controller's link and moves the mouse near
 * a corner. The tests then send keys through Press and read from one list, in order, what was
 * switched, clicked or left.
 */
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Input;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Tests;

/// <summary>What the keys do on a page that has written nothing for them.</summary>
public sealed class PageKeyTests : IDisposable
{
    private readonly GameStage game = new();
    private readonly List<string> heard = [];
    private readonly TextField field = new() { HintKey = "text1" };
    private readonly Column column;

    public PageKeyTests()
    {
        game.Stage.Scenes.Add("Quiet", () => { });
        game.Load("Quiet");
        column = new Column { Children = [field, new Switch { Changed = isOn => heard.Add($"switch {isOn}") }, Tall("first")] };
        Sheets.Make("Sheet", new Page { Key = "home_settings", Back = () => heard.Add("back"), Content = column }, Theme.Day);
        game.Advance(0.1f);
        // The virtual controller would wake a pointer of its own.
        SimulateMouseController.ins?.SetBleConnected(false);
        game.Stage.Input.Move(new(5, 5));
        game.Advance(0.1f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ArrowsReachEverythingAlsoWhatCameLaterAndLiesBelowTheWindow()
    {
        column.Add(Tall("second"));
        column.Add(Tall("third"));
        // The first Down marks the field and the second the switch, which Return turns on. Three
        // more pass "first" and "second" and reach "third", so buttons added after the page was
        // shown are in the order too.
        Press(Key.Down, Key.Down, Key.Return, Key.Down, Key.Down, Key.Down, Key.Return);
        Assert.Equal(["switch True", "third"], heard);

        // Five steps up from "third" pass "second", "first", the switch and the field, and end on
        // the way back above them.
        Press(Key.Up, Key.Up, Key.Up, Key.Up, Key.Up, Key.Return);
        Assert.Equal("back", heard[^1]);

        // Control stays down, so the Return that follows must add nothing to the three entries.
        game.Stage.Input.Press(Key.LeftControl); // a shortcut
        Press(Key.Return);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void EscapeLeavesAFieldBeforeItsPage()
    {
        Press(Key.Down, Key.Return);
        game.Stage.Input.Type("Robin");
        // The first Return ends the writing and keeps "Robin", the second opens the field again.
        // Escape then drops only the "!" and leaves the page open.
        Press(Key.Return, Key.Return);
        game.Stage.Input.Type("!");
        Press(Key.Escape);
        Assert.Equal(("Robin", 0), (field.Text, heard.Count));

        Press(Key.Escape);
        Assert.Equal(["back"], heard);
    }

    [Fact]
    public void TheMarkWaitsWithABusyButton()
    {
        var busy = Tall("busy");
        column.Add(busy);
        // Four steps pass the field, the switch and "first" and reach the busy button. Two Returns
        // do nothing while it is busy, and the one after it clicks without another arrow, so the
        // mark has not moved.
        Press(Key.Down, Key.Down, Key.Down, Key.Down);
        busy.IsBusy = true;
        Press(Key.Return, Key.Return);
        busy.IsBusy = false;
        Press(Key.Return);
        Assert.Equal(["busy"], heard);
    }

    private Button Tall(string name) => new() { Text = name, Height = 300, Clicked = () => heard.Add(name) };

    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            game.Stage.Input.Press(key);
            game.Stage.Input.Release(key);
            game.Advance(0.2f);
        }
    }
}
