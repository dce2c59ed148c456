using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>The tool that clears the air. What was chosen counts for all hunts until the program ends.</summary>
internal sealed class FogCameraToggle : Component
{
    private static readonly Slot<bool> choice = new(static () => true);

    public static ref bool isOn => ref choice.Value;

    public required DayToNight dayToNight { get; init; }

    public required ToolSwitch toggle { get; init; }

    protected override void OnStarted()
    {
        toggle.Changed = value =>
        {
            isOn = value;
            dayToNight.SetFogCamera(value);
        };
        toggle.IsOn = isOn;
    }
}
