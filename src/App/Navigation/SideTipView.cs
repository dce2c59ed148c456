using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Navigation;

/// <summary>What developers want to know beside a running game. Players read it in the log only.</summary>
public static class SideTipView
{
    public static void ShowTip(string text, Color color) => Stage.Current.Log.Info(text);
}
