using Fletchwise.Engine.Canvases;

namespace Fletchwise.Menus.Guide;

/// <summary>One thing that a new player is shown.</summary>
/// <param name="Key">names it, and ends the key of its words</param>
internal sealed record GuideStep(string Key)
{
    /// <summary>The control that it is about, as soon as its screen has it; null: it is about none</summary>
    public Func<RectTransform?>? Target { get; init; }

    /// <summary>The control is only shown, and any press leads on.</summary>
    public bool IsShownOnly { get; init; }

    /// <summary>Pressing the control leads on. Otherwise what comes of it does, or <see cref="Listen"/>.</summary>
    public bool EndsWithPress { get; init; }

    /// <summary>The dialog below says it all.</summary>
    public bool IsSilent { get; init; }

    /// <summary>It is about the sensors of a controller: without one there is nothing to show.</summary>
    public bool IsOfSensors { get; init; }

    /// <summary>Its control stands on the home screen itself.</summary>
    public bool IsAtHome { get; init; }

    /// <summary>The player has to aim, in a game whose time waits for him.</summary>
    public bool IsInGame { get; init; }

    /// <summary>A drawing above the words; null: they are enough</summary>
    public string? Picture { get; init; }

    /// <summary>For those who hold a bow of the second model; null: the same</summary>
    public string? PictureForNewModule { get; init; }

    /// <summary>Whether it has a button to pass it by; null: never</summary>
    public Func<bool>? IsOptional { get; init; }

    /// <summary>Whether the player has done what it asks for: then any press leads on, too. null: what comes of it does</summary>
    public Func<bool>? IsDone { get; init; }

    /// <summary>The key of what is said to those who play by mouse; null: the same</summary>
    public string? WordsForMouse { get; init; }

    /// <summary>Hangs on to what leads on, and lets go of it (false).</summary>
    public Action<NewUserGuider, bool>? Listen { get; init; }

    /// <summary>Looks each frame whether it is time to go on.</summary>
    public Action<NewUserGuider>? Watch { get; init; }

    /// <summary>For the bow that the player holds.</summary>
    public string? PictureNow
        => NewUserGuiderManager.ins is { isNewModule: true } ? PictureForNewModule ?? Picture : Picture;

    /// <summary>The key of what is said to the player: by how he plays.</summary>
    public string WordsNow => (GuideSteps.IsMouse() ? WordsForMouse : null) ?? "new-user-guider_tip_" + Key;
}
