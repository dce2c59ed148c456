using Fletchwise.App.Settings;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Pointing;

/// <summary>A group of buttons that the arrow keys go through, one after the other.</summary>
public sealed class KeyBoardNavigation : Component
{
    private static readonly PerStage<HashSet<KeyBoardNavigation>> Groups = new(() => []);

    public required IReadOnlyList<Button> buttons { get; init; }

    /// <summary>The groups that can be seen.</summary>
    public static HashSet<KeyBoardNavigation> NavigationSet => Groups.Value;

    /// <summary>Lets keys reach all buttons of a screen, once they stand.</summary>
    public static void Among(GameObject screen)
        => screen.Add(new KeyBoardNavigation { buttons = [.. screen.GetAllBelow<Button>()] });

    public static bool IsNavigationButton(Button button)
    {
        foreach (var group in Groups.Value)
            if (group.buttons.Contains(button))
                return true;
        return false;
    }

    /// <param name="delta">1 or -1</param>
    /// <param name="first">begins at the end that it would come from</param>
    /// <returns>null: no button of the group can be used</returns>
    public static Button? Next(Button button, int delta, bool first)
    {
        if (delta is not (1 or -1)) throw new ArgumentException("delta only support 1 or -1");
        if (button.GameObject.GetAbove<KeyBoardNavigation>()?.buttons is not { Count: > 0 } buttons)
            throw new InvalidOperationException("KeyBoardNavigation.buttons Is Empty");

        var index = first ? -1 : IndexOf(buttons, button);
        if (index < 0 && delta < 0) index = buttons.Count;
        for (var steps = buttons.Count; steps > 0; steps--)
        {
            index = (index + delta + buttons.Count) % buttons.Count;
            if (buttons[index].IsUsable) return buttons[index];
        }

        return null;
    }

    protected override void OnCreated()
    {
        if (!CommonConfig.StandaloneMode) Destroy();
    }

    protected override void OnEnabled() => Groups.Value.Add(this);

    protected override void OnDisabled() => Groups.Value.Remove(this);

    private static int IndexOf(IReadOnlyList<Button> buttons, Button button)
    {
        for (var i = 0; i < buttons.Count; i++)
            if (buttons[i] == button)
                return i;
        return -1;
    }
}
