/*
 * Puts single controls on a sheet of a test stage, drives them with a simulated pointer, and
 * checks the texts, sizes, places and callbacks that result. A test builds its elements and hands
 * them to Show, which has to run before anything is measured or pressed, because places are read
 * from the laid-out sheet. Press turns a child's path into the middle of its rectangle and passes
 * that to Click. Callbacks write into one shared list, so the order of its lines is the order in
 * which the controls spoke.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Typography;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Tests.Elements;

public sealed class ElementTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AButtonTakesShotsOnlyWhileItCanBeUsed()
    {
        var button = new PrimaryButton { Text = "Go", Clicked = () => heard.Add("go"), Place = Place.At(Alignment.MiddleCenter) };
        Show(button);

        Click(640, 360);
        button.IsBusy = true;
        Click(640, 360);
        button.IsBusy = false;
        button.IsOff = true;
        Click(640, 360);
        // Three clicks have been made by now, but the one while busy and the one while off left no
        // line.
        Assert.Single(heard);

        button.IsOff = false;
        Click(640, 360);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void WordsFollowTheLanguageAndButtonsGrowWithThem()
    {
        var words = new TwoLanguages();
        Words.Source = words;
        var (button, plain) = (new Button { Key = "go" }, new Strong { Text = "Robin" });
        var hidden = new Strong { Key = "go", IsVisible = false };
        Show(new Row { Place = Place.At(Alignment.MiddleCenter), Children = [button, plain, hidden] });
        var before = button.Rect.Width;

        stage.Fonts.Language = Language.Japanese;
        words.Language = "a far longer word";
        stage.Step(0);
        // It was hidden while the language changed, and no frame runs before the check, so its
        // text must be current as soon as it is visible.
        hidden.IsVisible = true;

        Assert.Equal("a far longer word", button.Text);
        Assert.True(button.Rect.Width > before + 50);
        Assert.Equal("Robin", plain.Text);
        Assert.Equal("a far longer word", hidden.Text);
    }

    [Theory]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(2532, 1170, 1280, 591.48f)]
    [InlineData(2520, 1080, 1353.3f, 580)]
    [InlineData(3440, 1080, 2293.3f, 720)] // a television with more at its sides
    public void EveryWindowShowsAtLeastTheSameUnits(int width, int height, float unitsAcross, float unitsUpright)
    {
        stage.Screen.Resize(width, height);
        var corner = new IconButton { Icon = Icons.Back, Place = Place.At(Alignment.UpperLeft, new Edges(48, 28)) };
        var area = new Area { Children = [corner] };
        Show(area);

        Assert.Equal(new Vector2(unitsAcross, unitsUpright), area.Rect.Size, (a, b) => Vector2.Distance(a, b) < 0.1f);
        // Pixels per unit: in the third row 1024 / 1280 = 0.8, so 768 pixels are 960 units
        // upright.
        var unit = width / unitsAcross;
        // The button's middle lies 84 units from the left and 64 below the top. Heights count from
        // the bottom, so the third row expects (84, 896) units, which is (67.2, 716.8) pixels.
        Assert.Equal(new Vector2(84, height / unit - 64) * unit, Centre(corner), (a, b) => Vector2.Distance(a, b) < 0.5f);
    }

    [Fact]
    public void ChoicesAndValuesTellOnlyWhatChanged()
    {
        var tabs = new Tabs { Entries = ["a", "b", "c"], Changed = number => heard.Add($"tab {number}") };
        var slider = new Slider { Max = 3, IsWhole = true, Value = 1, Changed = value => heard.Add($"value {value}") };
        var toggle = new Switch { IsOn = true, Changed = isOn => heard.Add($"switch {isOn}") };
        Show(new Column { Place = Place.At(Alignment.MiddleCenter), Children = [tabs, slider, toggle] });
        // Neither the starting values nor the first layout may count as a change.
        Assert.Empty(heard);

        Press(tabs, "b");
        Press(tabs, "b");
        tabs.SetWithoutNotify(2);
        Press(slider, "add");
        // At Max the next press on "add" cannot raise the value, so it stays silent; the press
        // before told 1 + 1 = 2.
        slider.SetWithoutNotify(3);
        Press(slider, "add");
        toggle.SetWithoutNotify(false);
        // Speaks only because the silent call really switched it off; otherwise it would already
        // be on and nothing would change.
        toggle.IsOn = true;
        Assert.Equal(["tab 1", "value 2", "switch True"], heard);
    }

    [Fact]
    public void ALongListTurnsItsPagesForTheBow()
    {
        var list = new Scroll { Width = 600, Height = 300, Place = Place.At(Alignment.MiddleCenter) };
        Show(list);
        list.Fill(Enumerable.Range(0, 10), number => new Strong { Text = $"{number}", Height = 100 });
        stage.Advance(0.1f);

        var first = list.GameObject.GetAllBelow<Strong>().First();
        var before = Centre(first).Y;
        Press(list, "Turn/down");
        stage.Advance(0.5f);
        // Y grows upwards, so turning down the list lifts its rows.
        Assert.True(Centre(first).Y > before + 200);

        // What is shown then begins at its top.
        list.Fill(Enumerable.Range(0, 10), number => new Strong { Text = $"{number}", Height = 100 });
        stage.Advance(0.1f);
        Assert.Equal(before, Centre(list.GameObject.GetAllBelow<Strong>().First()).Y, 0.5f);

        list.Fill<int>([1], number => new Strong { Text = $"{number}" });
        stage.Advance(0.1f);
        // A single row fits into the window, so there is nothing to turn to.
        Assert.False(list.GameObject.NeedChild("Turn/down").IsActive);
    }

    /// <summary>
    /// The second number is how far one notch of the wheel moves the content.
    /// </summary>
    [Theory]
    [InlineData(200, 0)] // stands in the middle of its page
    [InlineData(1000, 90)]
    public void APageRollsAsFarAsItsContentIsHigherThanTheWindow(float height, float way)
    {
        var content = new Column { Align = Alignment.MiddleCenter, Children = [new Space { Name = "Tall", Height = height }] };
        Show(new Page { Key = "go", Back = static () => { }, Content = content });
        var tall = content.GameObject.NeedChild("Tall").Need<RectTransform>();
        var before = Centre(tall).Y;

        stage.Input.Move(new(640, 300));
        stage.Input.TurnWheel(-1);
        stage.Advance(0.5f);
        Assert.Equal(before + way, Centre(tall).Y, 0.5f);
        // Five notches back are more than the one made before, so the content has to halt where it
        // started instead of passing it.
        stage.Input.TurnWheel(5);
        stage.Advance(0.5f);
        Assert.Equal(before, Centre(tall).Y, 0.5f);
    }

    private void Show(Element element)
    {
        Sheets.Make("Sheet", new Area { Name = "All", Children = [element] }, Theme.Day);
        // Two frames of zero length let the sheet settle without any time passing.
        stage.Step(0);
        stage.Step(0);
    }

    private void Press(Element element, string path)
    {
        var centre = Centre(element.GameObject.NeedChild(path).Need<RectTransform>());
        Click(centre.X, centre.Y);
    }

    private void Click(float x, float y)
    {
        stage.Input.Move(new Vector2(x, y));
        stage.Input.Press();
        stage.Input.Release();
        stage.Advance(0.2f);
    }

    private static Vector2 Centre(Element element) => Centre(element.Rect);

    private static Vector2 Centre(RectTransform rect)
    {
        // Takes the middle of the rectangle, not its position, so the result does not depend on
        // the pivot.
        var centre = rect.ToWorld(new Vector3(rect.Rect.Centre, 0));
        return new Vector2(centre.X, centre.Y);
    }

    private sealed class TwoLanguages : IWords
    {
        private string language = "go";

        public event Action? Changed;

        public string Language
        {
            set
            {
                // Stored before the event is raised, so a listener that calls Of at once gets the
                // new text.
                language = value;
                Changed?.Invoke();
            }
        }

        public string Of(string key, params object?[] arguments) => language;
    }
}
