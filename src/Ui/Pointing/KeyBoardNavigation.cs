using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Ui.Pointing;

/// <summary>Lets the arrow keys reach whatever stands below it at the time: on a page, in a dialog, in a bar.</summary>
public sealed class KeyBoardNavigation : Component
{
    private static readonly Slot<List<KeyBoardNavigation>> Groups = new(() => []);

    private readonly List<Selectable> controls = [];

    /// <summary>
    /// Where the keys begin, as at the card in the middle. null: where something is to be written, or else at the main button, or
    /// at the first
    /// </summary>
    public Func<Selectable?>? StartAt { get; init; }

    /// <summary>Something else shows where the player is: nothing is marked before he presses a key.</summary>
    public bool WaitsForKeys { get; init; }

    /// <summary>It lies over everything for a short while, and the keys are its own meanwhile.</summary>
    public bool IsUrgent { get; init; }

    /// <summary>Stands elsewhere and belongs to it for now, as the control that a guide points at. null: none</summary>
    public Selectable? Guest { get; set; }

    /// <summary>What stands elsewhere on the screen and belongs to it, as a bar over several pages. null: nothing</summary>
    public Func<Transform?>? Annex { get; init; }

    /// <summary>null: there is nothing to do</summary>
    public Selectable? First
    {
        get
        {
            if (StartAt?.Invoke() is { IsUsable: true } start) return start;
            return buttons.Find(static control => control.IsUsable && IsToBeFilled(control))
                ?? Main
                ?? Next(null, 1);
        }
    }

    /// <summary>The button that most come for; null: there is none</summary>
    public Selectable? Main
        => buttons.Find(static control => control.IsUsable && control.Get<PrimaryButton>() is not null);

    /// <summary>The groups that can be seen, the newest last.</summary>
    public static IReadOnlyList<KeyBoardNavigation> NavigationSet => Groups.Value;

    /// <summary>What can be pressed, switched or written in, in the order of the screen.</summary>
    public List<Selectable> buttons
    {
        get
        {
            controls.Clear();
            Gather(Transform);
            if (Annex?.Invoke() is { } annex) Gather(annex);
            if (Guest.Alive() is { } guest) controls.Add(guest);
            return controls;
        }
    }

    /// <summary>null: the keys can't reach it</summary>
    public static KeyBoardNavigation? GroupOf(Selectable control)
    {
        // Several pages may want the same bar: it belongs to the newest.
        for (var i = Groups.Value.Count - 1; i >= 0; i--)
        {
            var host = Groups.Value[i];
            if (host.Guest == control || (host.Annex?.Invoke() is { } annex && Stands(control, annex))) return host;
        }

        return control.GameObject.GetAbove<KeyBoardNavigation>() is { IsRunning: true } group ? group : null;
    }

    private static bool Stands(Selectable control, Transform place)
    {
        for (Transform? above = control.Transform; above is not null; above = above.Parent)
            if (above == place)
                return true;
        return false;
    }

    /// <param name="from">null: it begins at the end that it would come from</param>
    /// <param name="delta">1 or -1</param>
    /// <returns>null: nothing in the group can be used</returns>
    public Selectable? Next(Selectable? from, int delta)
    {
        if (delta is not (1 or -1)) throw new ArgumentException("delta only support 1 or -1");
        var all = buttons;
        var index = from is null ? -1 : all.IndexOf(from);
        if (index < 0 && delta < 0) index = all.Count;
        for (var steps = all.Count; steps > 0; steps--)
        {
            index = (index + delta + all.Count) % all.Count;
            if (all[index].IsUsable) return all[index];
        }

        return null;
    }

    protected override void OnEnabled() => Groups.Value.Add(this);

    protected override void OnDisabled() => Groups.Value.Remove(this);

    /// <summary>A field that shows the value that stands can stay as it is.</summary>
    private static bool IsToBeFilled(Selectable control)
        => control is InputField { Text.Length: 0 } && control.GameObject.GetAbove<TextField>() is not { Hint.Length: > 0 };

    private void Gather(Transform place)
    {
        if (!place.GameObject.IsActive || place.GameObject.Get<CarouselCard>() is { IsBeside: true }) return;
        if (place.GameObject.Get<Selectable>() is { } control and (IPointerClick or InputField)) controls.Add(control);
        for (var i = 0; i < place.Children.Count; i++) Gather(place.Children[i]);
    }
}
