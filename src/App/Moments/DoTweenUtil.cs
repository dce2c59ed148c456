using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.App.Moments;

public static class DoTweenUtil
{
    /// <summary>Also while the game stands still, and whatever scene comes.</summary>
    public static Tween CallDelay(float seconds, Action callback) => Stage.Current.Tweens.After(seconds, callback).Unscaled();
}
