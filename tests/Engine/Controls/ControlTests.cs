/*
 * Checks the controls a player works with: toggles, sliders, drop-downs, lists and text fields.
 * Show puts a control on a canvas of its own in the middle of the window, input is queued on the
 * stage, and a step delivers it. Handlers write to the list told, so a test sees both what was
 * reported and in which order. Draft, the text behind editing with its caret and selection, is
 * tested without a stage step.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Controls;

public sealed class ControlTests : IDisposable
{
    private const float Frame = 1f / 60;

    private readonly Stage stage = new();
    private readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TogglesOfAGroupTellOnlyWhatChanged()
    {
        var group = new GameObject("Group").Add<ToggleGroup>();
        var (a, b) = (NewToggle("a", group), NewToggle("b", group));

        a.IsOn = true;
        a.IsOn = true;
        b.IsOn = true;
        b.IsOn = false; // one stays on
        // Setting a again says nothing. Choosing b first reports that a went off, and switching b
        // off is refused without a word.
        Assert.Equal(["a True", "a False", "b True"], told);
        Assert.Same(b, group.Chosen);

        // The silent way still keeps to the rule of one chosen toggle, so b goes off, and neither
        // of them tells.
        a.SetWithoutNotify(true);
        Assert.Equal(3, told.Count);
        Assert.False(b.IsOn);
    }

    [Fact]
    public void ASliderTellsOnlyWhatChanged()
    {
        // Value comes before Max and IsWhole here, and has to survive whatever range holds until
        // they are set.
        var slider = Show(new Slider { Value = 7, Max = 10, IsWhole = true });
        slider.Changed += value => told.Add($"{value}");
        Assert.Equal(7, slider.Value);

        // 7.3 is rounded to the 7 it already has, so nothing is told. 12 is cut to 10, which is
        // told, and the 2 is set silently.
        slider.Value = 7.3f;
        slider.Value = 12;
        slider.SetWithoutNotify(2);
        Assert.Equal(["10"], told);

        // Its track is 100 wide in the middle of the window.
        stage.Input.Move(new(640 + 21, 360));
        stage.Input.Press();
        stage.Step(Frame);
        Assert.Equal(7, slider.Value);
    }

    [Fact]
    public void ADropDownIsOpenWhileOneChooses()
    {
        var caption = new Text();
        var row = new GameObject("Row", new RectTransform()) { With = [new Text(), new Button()] };
        var list = new GameObject("List", new RectTransform()) { Children = [row] };
        var dropdown = Show(new Dropdown { Value = 1, Options = ["easy", "hard", "wild"], Caption = caption, Row = row });
        list.Transform.SetParent(dropdown.Transform);
        dropdown.Changed += value => told.Add($"{value}");
        Assert.Equal("hard", caption.Content);

        ClickMiddle();
        Assert.True(dropdown.IsOpen);
        // Inactive buttons are left out, so that just the rows on show are compared with the
        // options.
        var rows = dropdown.GameObject.GetAllBelow<Button>().Where(button => button.GameObject.IsActive).ToArray();
        Assert.Equal(["easy", "hard", "wild"], rows.Select(button => button.Need<Text>().Content));

        rows[2].Invoke();
        Assert.Equal((false, 2, "wild"), (dropdown.IsOpen, dropdown.Value, caption.Content));
        // The value is already 2, so this must not be told a second time.
        dropdown.Value = 2;
        Assert.Equal(["2"], told);

        dropdown.Open();
        // An open list depends on the selection: when that is gone, the next step closes it.
        stage.Pointers.Select(null);
        stage.Step(Frame);
        Assert.False(dropdown.IsOpen);
    }

    [Fact]
    public void AListCoastsAndComesBackFromBeyondItsEnd()
    {
        // The content hangs from the upper edge with its pivot there, so its Y says how far the
        // list is scrolled. With 900 in a view of 100 it ranges from 0 to 800.
        var content = new RectTransform
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, 900),
        };
        var list = Show(new ScrollView { Content = content });
        new GameObject("Content", content).Transform.SetParent(list.Transform, keepWorldPose: false);

        stage.Input.Move(new(640, 330));
        stage.Input.Press();
        // The first round does not move; it gives the press a frame of its own before the drag of
        // 60 pixels.
        for (var y = 330; y <= 390; y += 10)
        {
            stage.Input.Move(new(640, y));
            stage.Step(Frame);
        }

        stage.Input.Release();
        stage.Step(Frame);
        var letGo = content.AnchoredPosition.Y;
        Assert.InRange(letGo, 30, 70);
        stage.Advance(2);
        Assert.InRange(content.AnchoredPosition.Y, letGo + 20, 800);

        // A negative Y pulls the content below the upper edge, from where it has to come back to
        // 0.
        content.AnchoredPosition = new(0, -50);
        stage.Advance(2);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void AFieldWritesWhatIsTypedWhileItIsFocused()
    {
        var label = new Text { Wraps = false };
        var field = Show(new InputField { Label = label, Limit = 8, Text = "弓" });
        new GameObject("Label", RectTransform.Filling()) { With = [label] }
            .Transform.SetParent(field.Transform, keepWorldPose: false);
        field.Changed += text => told.Add(text);
        field.Ended += text => told.Add($"end {text}");

        // The field has no focus yet, so these letters must not turn up later either.
        stage.Input.Type("lost");
        stage.Step(Frame);
        // Whoever points at it needs no click.
        stage.Input.Move(field.Transform.Position.XY());
        stage.Step(Frame);
        stage.Input.Type("と矢");
        stage.Step(Frame);
        // Each key gets its own step, so that the field reports every state of the text in turn.
        stage.Input.Press(Key.Backspace);
        stage.Step(Frame);
        stage.Input.Press(Key.Return);
        stage.Step(Frame);

        Assert.Equal(["弓と矢", "弓と", "end 弓と"], told);
        Assert.Equal("弓と", label.Content);
        Assert.False(field.IsFocused);
    }

    [Theory]
    [InlineData(InputKind.Any, "ab\ncd", 0, "xabcdy")]
    [InlineData(InputKind.Any, "abcd", 4, "xaby")]
    [InlineData(InputKind.Any, "a\U0001F3F9", 4, "xay")] // no half letters
    [InlineData(InputKind.WholeNumber, "-1.5a", 0, "x15y")]
    [InlineData(InputKind.Email, "a b@c.d", 0, "xab@c.dy")]
    public void AFieldTakesOnlyWhatFitsItsKind(InputKind kind, string typed, int limit, string expected)
        => Assert.Equal(expected, new Draft("xy", 1, 1).Write(typed, kind, limit).Text);

    [Fact]
    public void ASelectionIsReplacedCrossedAndErased()
    {
        // The caret starts at the end. The draft is used again after each call, so these methods
        // must return a new draft and leave this one as it was.
        var draft = new Draft("one two three").Step(-1, selects: true, isByWord: true);
        Assert.Equal("three", draft.Selected);
        Assert.Equal("one two four", draft.Write("four", InputKind.Any, 0).Text);
        // Stepping back without selecting goes to the start of the selection, after the 8
        // characters of "one two ", not one further.
        Assert.Equal(8, draft.Step(-1, selects: false, isByWord: false).Caret);
        Assert.Equal("one two ", draft.Erase(-1).Text);
        Assert.Equal("a", new Draft("a\U0001F3F9").Erase(-1).Text);
    }

    [Fact]
    public void AFieldThatIsFilledBeforeItHasItsPlaceShowsItsBeginning()
    {
        var place = new RectTransform { SizeDelta = new(0, 30) };
        var field = Show(new InputField { Label = new GameObject("Text", place).Add(new Text()) });
        field.Text = "13800000000";
        stage.Step(Frame);
        // With no width, the text is shifted to follow the caret at its end. Once there is room
        // for it all, the shift has to be undone.
        Assert.NotEqual(0, place.AnchoredPosition.X);

        place.SizeDelta = new(400, 30);
        stage.Step(Frame);
        Assert.Equal(0, place.AnchoredPosition.X);
    }

    [Fact]
    public void AClosedDialogLeavesTheFieldThatItChose()
    {
        var button = Show(new Button());
        var field = Show(new InputField { Label = new GameObject("Text", new RectTransform()).Add(new Text()) });
        button.Select();
        // The selected button goes and the field takes the focus before the same step, so clearing
        // up after the button must not clear the newer choice.
        button.GameObject.Destroy();
        field.Focus();
        stage.Step(Frame);
        Assert.True(field.IsFocused);
    }

    private void ClickMiddle()
    {
        stage.Input.Move(new(640, 360));
        stage.Input.Press();
        stage.Input.Release();
        // The press and its release are handed out in separate frames, so a click needs two steps.
        stage.Step(Frame);
        stage.Step(Frame);
    }

    private Toggle NewToggle(string name, ToggleGroup group)
    {
        var toggle = new Toggle { Group = group };
        // The handler is attached before the toggle gets its object, so changes made on joining
        // would be heard too.
        toggle.Changed += value => told.Add($"{name} {value}");
        return new GameObject(name, new RectTransform()).Add(toggle);
    }

    private static T Show<T>(T control) where T : Component
    {
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children =
            [
                new GameObject("Control", new RectTransform { SizeDelta = new(100, 100) }) { With = [new Image(), control] },
            ],
        };
        return control;
    }
}
