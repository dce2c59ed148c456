using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Guide;

namespace Fletchwise.Games.Range.Screens;

/// <summary>A timed game for players who came from the device page, to try their aim.</summary>
internal static class AimTrial
{
    // Whoever tries the aim sees the first hit, and has done it.
    private const float SecondsToSeeIt = 1;

    public static void EndAfterHit(float score)
    {
        if (score != 0 && GameMgr.bNavBack) GameMgr.ins?.After(SecondsToSeeIt, EndUnlessLed);
    }

    private static void EndUnlessLed()
    {
        if (InfraredGuider.ins is null or { mTipStep: TipStep.Finish }) End();
    }

    /// <summary>Back to the device page; or home, for whoever was led through his first game to its end.</summary>
    public static void End()
    {
        if (!GameMgr.bNavBack) return;
        GameMgr.bNavBack = false;
        if (InfraredGuider.ins is { mTipStep: TipStep.Finish }) InfraredGuider.KeepAsDone();
        else (HomeMgr.bOpenOtherView, HomeMgr.openName) = (true, "DeviceView");
        Stage.Current.Scenes.Load("Home");
    }
}
