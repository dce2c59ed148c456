using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>Toggles of which one is on at a time.</summary>
public sealed class ToggleGroup : Component
{
    [NotCopied] private readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be switched off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>null: none is on</summary>
    public Toggle? Chosen => toggles.Find(static toggle => toggle is { IsOn: true, IsDestroyed: false });

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) SwitchOffOthers(toggle, tells: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal bool IsLast(Toggle toggle)
        => toggles.Contains(toggle) && !toggles.Exists(other => other != toggle && other is { IsOn: true, IsDestroyed: false });

    internal void SwitchOffOthers(Toggle chosen, bool tells)
    {
        foreach (var other in toggles.ToArray())
        {
            if (other == chosen) continue;
            if (tells) other.IsOn = false;
            else other.SetWithoutNotify(false);
        }
    }
}
