using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Several things of which one is chosen.</summary>
public abstract class Choices : Element
{
    private readonly List<(Engine.Controls.Button Button, Skin Skin, Badge Badge)> shown = [];
    private int chosen;

    public required Entry[] Entries { get; init; }

    /// <summary>Told the number of the entry, whenever another one is chosen, by whom ever; null: nobody listens</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Told the number of every entry that is hit, also of the chosen one; null: nobody listens</summary>
    public Action<int>? Clicked { get; set; }

    /// <summary>Counted from 0; -1: none</summary>
    public int Chosen
    {
        get => chosen;
        set
        {
            if (value == chosen) return;
            SetWithoutNotify(value);
            if (Stands) Changed?.Invoke(value);
        }
    }

    public void SetWithoutNotify(int value)
    {
        chosen = value;
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Skin.Coat = CoatOf(i);
            shown[i].Button.IsSilent = IsQuiet && i == chosen;
        }
    }

    /// <summary>Says how much is new behind an entry; 0: nothing.</summary>
    public void SetBadge(int entry, int count) => shown[entry].Badge.Count = count;

    /// <summary>For what else stands on an entry, as the battery of a controller.</summary>
    public Transform PlaceOf(int entry) => shown[entry].Skin.Transform;

    private protected abstract Lettering Lettering { get; }
    private protected abstract float Radius { get; }
    private protected abstract LayoutElement Size { get; }
    private protected abstract HorizontalLayout Inside { get; }
    private protected virtual float IconUnits => 30;

    /// <summary>Whether the entry that is chosen makes no sound.</summary>
    private protected virtual bool IsQuiet => true;

    private protected void RaiseEntries(Surround surround)
    {
        for (var i = 0; i < Entries.Length; i++)
            Raise(Entries[i], i, surround with { Flow = Axis.Across, Side = Alignment.MiddleLeft });
    }

    private void Raise(Entry entry, int number, Surround within)
    {
        var plate = new Plate { Radius = Radius };
        var button = new Engine.Controls.Button { IsSilent = IsQuiet && number == chosen };
        button.Clicked += () => Choose(entry, number);
        var place = Add(entry.Name ?? entry.Key ?? entry.Text ?? entry.Icon?.Name ?? $"Entry{number}", new RectTransform(),
            plate, button, Size, Inside);

        var inks = new List<IInked>();
        if (entry.Icon is not null) inks.Add(Standing(new Symbol { Icon = entry.Icon, Size = IconUnits }));
        if (entry.Key is not null)
            inks.Add(Standing(new Inscription(Lettering)
            {
                Name = "Text", Key = entry.Key, Arguments = entry.Arguments, Wraps = false,
            }));
        else if (entry.Text is not null)
            inks.Add(Standing(new Inscription(Lettering) { Name = "Text", Text = entry.Text, Wraps = false }));
        var badge = Standing(new Badge());
        shown.Add((button, place.Add(new Skin(button, plate, within.Theme) { Inks = [.. inks], Coat = CoatOf(number) }), badge));

        T Standing<T>(T element) where T : Element
        {
            element.Raise(place.Transform, within);
            return element;
        }
    }

    private void Choose(Entry entry, int number)
    {
        if (!entry.IsDanger) Chosen = number;
        Clicked?.Invoke(number);
    }

    private Coat CoatOf(int number)
    {
        var theme = Surround.Theme;
        if (number == chosen) return new Coat(theme.Chosen, theme.Chosen, theme.OnChosen);
        return new Coat(Color.Clear, theme.Pressed, Entries[number].IsDanger ? theme.Red : theme.InkSoft);
    }
}
