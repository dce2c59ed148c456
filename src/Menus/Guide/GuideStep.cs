namespace Fletchwise.Menus.Guide;

/// <summary>One thing that a new player is shown.</summary>
/// <param name="Key">names it, and ends the key of its words</param>
/// <param name="Target">the control that it is about, by name; null: none</param>
internal sealed record GuideStep(string Key, string? Target = null)
{
    /// <summary>The control is only shown. Otherwise it can be pressed, and that leads on.</summary>
    public bool IsShownOnly { get; init; }

    /// <summary>Pressing it begins a calibration, and the end of that leads on.</summary>
    public bool Calibrates { get; init; }

    /// <summary>It is about the sensors of a controller: without one there is nothing to show.</summary>
    public bool IsOfSensors { get; init; }

    /// <summary>The dialog below says it all.</summary>
    public bool IsSilent { get; init; }

    public string Words => "new-user-guider_tip_" + Key;
}
