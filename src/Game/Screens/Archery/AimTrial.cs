using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Playing;
using Fletchwise.Game.Screens.Home;

namespace Fletchwise.Game.Screens.Archery;

/// <summary>A timed game for players who came from the device page, to try their aim.</summary>
internal static class AimTrial
{
    // Whoever tries the aim sees the first hit, and has done it.
    private const float SecondsToSeeIt = 1;

    public static void EndAfterHit(float score)
    {
        if (score != 0 && GameMgr.bNavBack) GameMgr.ins?.After(SecondsToSeeIt, End);
    }

    /// <summary>Back to the device page.</summary>
    public static void End()
    {
        if (!GameMgr.bNavBack) return;
        GameMgr.bNavBack = false;
        (HomeView.bOpenOtherView, HomeView.openName) = (true, "DeviceView");
        Stage.Current.Scenes.Load("Home");
    }
}
