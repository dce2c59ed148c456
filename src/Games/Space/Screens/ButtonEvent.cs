using Fletchwise.Engine.Scenes;

namespace HyperspaceGame;

/// <summary>What buttons of the space game do.</summary>
public static class ButtonEvent
{
    public static void OpenScene(GameObject shown) => shown.IsSwitchedOn = true;

    public static void Close(GameObject shown) => shown.IsSwitchedOn = false;

    /// <param name="index">from 1 on; whatever is no level is the first</param>
    public static void SelectScene(int index)
        => GeneratingTarget.gm?.Load(index is > 0 and <= GeneratingTarget.MaxLevel ? index - 1 : 0);
}
