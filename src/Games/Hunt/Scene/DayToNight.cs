using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>Shows the set pieces of the hour: wolves are hunted by night, all others by day.</summary>
internal sealed class DayToNight : Component
{
    public void EnterNight()
    {
        ShowOnly("NightElements");
        // The sky of the hour has clouds of its own.
        if (GameObject.Find("NightElements/Cloud") is { } cloud) cloud.IsSwitchedOn = false;
    }

    public void EnterDay() => ShowOnly("DayElements");

    protected override void OnCreated()
    {
        if (ChallengeGameMode.IsChallengeWolf()) EnterNight();
        else EnterDay();
    }

    private void ShowOnly(string name)
    {
        foreach (var piece in Transform.Children) piece.GameObject.IsSwitchedOn = piece.GameObject.Name == name;
    }
}
