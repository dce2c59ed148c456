using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>One choice out of a list that is seen only while it is made.</summary>
public sealed class Dropdown : Selectable, IPointerClick
{
    private IReadOnlyList<string> options = [];
    private int value;
    [NotCopied] private readonly List<GameObject> rows = [];

    /// <summary>Only when the choice did change.</summary>
    public event Action<int>? Changed;

    /// <summary>A new list keeps the choice as a number, as far as it reaches.</summary>
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = value;
            Close();
            Set(this.value, tells: false);
            ShowChoice();
        }
    }

    public int Value { get => value; set => Set(value, tells: true); }

    /// <summary>Shows the choice; null: a skin does it.</summary>
    public TextGraphic? Caption { get; set; }

    /// <summary>
    /// A hidden row with a text and a button. It is copied for each option; what it stands in is seen while the list is open.
    /// </summary>
    public required GameObject Row { get; set; }

    public bool IsOpen => rows.Count > 0;

    private Transform List
        => Row.Transform.Parent ?? throw new InvalidOperationException("The row of a drop-down stands in its list.");

    public void Open()
    {
        Close();
        Select();
        for (var i = 0; i < options.Count; i++)
        {
            var (index, row) = (i, Row.Copy(List));
            if (row.GetBelow<TextGraphic>() is { } text) text.Content = options[i];
            if (row.GetBelow<Button>() is { } button) button.Clicked += () => Choose(index);
            row.IsSwitchedOn = true;
            rows.Add(row);
        }

        List.GameObject.IsSwitchedOn = true;
    }

    public void Close()
    {
        if (!IsOpen) return;
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        List.GameObject.IsSwitchedOn = false;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable) return;
        if (IsOpen) Close();
        else Open();
    }

    protected internal override void OnCreated()
    {
        Row.IsSwitchedOn = List.GameObject.IsSwitchedOn = false;
        Set(value, tells: false);
        ShowChoice();
    }

    protected internal override void OnFrame()
    {
        if (IsOpen && Stage.Pointers.Selected is var selected && selected != this && !IsInList(selected)) Close();
    }

    protected internal override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    private bool IsInList(Selectable? control)
    {
        for (var place = control?.Transform; place is not null; place = place.Parent)
            if (place == List)
                return true;
        return false;
    }

    private void Choose(int index)
    {
        Close();
        Value = index;
    }

    private void Set(int wanted, bool tells)
    {
        // Written down before its options, a choice must not be cut by a list that is still empty.
        var next = options.Count > 0 ? Math.Clamp(wanted, 0, options.Count - 1) : wanted;
        if (next == value) return;
        value = next;
        ShowChoice();
        if (tells) Changed.Tell(value);
    }

    private void ShowChoice()
    {
        if (Caption is not null) Caption.Content = value >= 0 && value < options.Count ? options[value] : "";
    }
}
