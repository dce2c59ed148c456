using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>
/// A line to write in, with a hint as long as it is empty and a sentence below when something is wrong with it.
/// </summary>
public sealed class TextField : Element
{
    private readonly FineText text = new() { IsHitTarget = false, Wraps = false, Alignment = Alignment.MiddleLeft };
    private readonly Plate plate = new() { Radius = 18 };
    private readonly Caption fault = new() { Name = "Fault", Tone = Tone.Red };
    private readonly Row faultRow;
    private readonly InputField input;
    private Inscription? hint; // null: nothing is said, or it stands on no screen yet
    private string hintText = "";
    private bool isOff, looksFocused;

    public TextField()
    {
        input = new InputField { Label = text };
        faultRow = new Row
        {
            Name = "FaultRow", Spacing = 8, IsVisible = false,
            Children = [new Symbol { Icon = Icons.Warning, Size = 24, Tone = Tone.Red }, fault],
        };
    }

    /// <summary>Told at every letter; null: nobody listens</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Told when the player is done with it; null: nobody listens</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Told when return is pressed; null: nobody listens</summary>
    public Action<string>? Submitted { get; set; }

    public string Text { get => input.Text; set => input.Text = value; }

    /// <summary>The player writes here.</summary>
    public bool IsFocused => input.IsFocused;

    /// <summary>What to write here, by key; null: nothing is said</summary>
    public string? HintKey { get; init; }

    /// <summary>What is seen while nothing is written, as the value that stands; empty: that of its key</summary>
    public string Hint
    {
        get => hintText;
        set
        {
            hintText = value;
            if (hint is not null) hint.Text = value;
        }
    }

    /// <summary>null: none</summary>
    public Icon? Icon { get; init; }

    public InputKind Kind { get => input.Kind; set => input.Kind = value; }

    /// <summary>How many letters it takes; 0: without end</summary>
    public int Limit { get => input.Limit; set => input.Limit = value; }

    /// <summary>It can be read, but not written in.</summary>
    public bool IsOff
    {
        get => isOff;
        set
        {
            isOff = value;
            input.IsInteractable = !value;
            ShowState();
        }
    }

    /// <summary>What is wrong, by key; null: nothing, or a plain <see cref="Fault"/></summary>
    public string? FaultKey
    {
        get => fault.Key;
        set
        {
            fault.Key = value;
            ShowFault(value is not null);
        }
    }

    /// <summary>What is wrong. It goes with the next letter. null: nothing</summary>
    public string? Fault
    {
        get => faultRow.IsVisible ? fault.Text : null;
        set
        {
            fault.Text = value ?? "";
            ShowFault(value is not null);
        }
    }

    protected override string UsualName => HintKey ?? base.UsualName;

    public void SetWithoutNotify(string value) => input.SetWithoutNotify(value);

    public void Focus() => input.Focus();

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Upright(12));

        var layout = Flows.Across(14, new Edges(20, 0), Alignment.MiddleLeft);
        var line = Add("Line", new RectTransform(), plate, new LayoutElement { MinHeight = 68 }, layout);
        var within = surround with { Flow = Axis.Across, Side = Alignment.MiddleLeft };
        if (Icon is not null) new Symbol { Icon = Icon, Size = 28, Tone = Tone.Soft }.Raise(line.Transform, within);

        // A long text moves within its window.
        text.Color = surround.Theme.Ink;
        text.Style = Lettering.Medium.In(Stage.Fonts.Language);
        var window = Hang(line.Transform, "Window", new RectTransform(), new Clip(),
            new LayoutElement { MinWidth = Width is null ? 160 : 0, PreferredWidth = 240, FlexibleWidth = 1, MinHeight = 60 });
        Hang(window.Transform, "Text", RectTransform.Filling(), text);
        if (HintKey is not null || hintText.Length > 0)
        {
            hint = new Inscription(Lettering.Medium) { Name = "Hint", Wraps = false, IsShort = true };
            if (hintText.Length > 0) hint.Text = hintText;
            else hint.Key = HintKey;
            hint.Raise(window.Transform, within with { Flow = null });
            input.Placeholder = hint.Graphic;
        }

        input.CaretColor = surround.Theme.Blue;
        input.Changed += value =>
        {
            if (faultRow.IsVisible) Fault = null;
            Changed?.Invoke(value);
        };
        input.Ended += value => Ended?.Invoke(value);
        input.Submitted += value => Submitted?.Invoke(value);
        input.StateChanged += _ => ShowState();
        line.Add(input);
        faultRow.Raise(Transform, surround with { Flow = Axis.Upright });
        ShowState();
    }

    protected override void OnFrame()
    {
        var isAimedAt = input.State == ControlState.Highlighted && !input.IsFocused;
        plate.Aim = isAimedAt ? 1 : 0;
        // Keys come and go without a pointer that would tell.
        if (input.IsFocused != looksFocused) ShowState();
    }

    private void ShowFault(bool isWrong)
    {
        faultRow.IsVisible = isWrong;
        ShowState();
    }

    private void ShowState()
    {
        var theme = Surround.Theme;
        var isWrong = faultRow.IsVisible;
        looksFocused = input.IsFocused;
        // A value that stands is no mere hint, until the player writes another.
        if (hint is not null) hint.Tone = hintText.Length > 0 && !looksFocused ? Tone.Plain : Tone.Faint;
        plate.Color = isOff ? theme.Off : input.IsFocused ? theme.Card : theme.Paper;
        plate.FrameWidth = input.IsFocused || isWrong ? 4 : 3;
        plate.Frame = isWrong ? theme.Red : input.IsFocused ? theme.Blue : theme.Line;
    }
}
