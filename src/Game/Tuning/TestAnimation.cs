/*
 * Plays the clips of the AnimationPlayer beside it in list order, pausing PlayAll between them,
 * and then destroys itself.
 */
using Fletchwise.App.Animation;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Game.Tuning;

/// <summary>Plays every motion of its object once, one after the other, and goes.</summary>
public sealed class TestAnimation : Component
{
    protected override void OnStarted() => Start(PlayAll(Need<AnimationPlayer>()));

    private IEnumerator<Wait> PlayAll(AnimationPlayer player)
    {
        for (var i = 0; i < player.animationClips.Count; i++)
        {
            var clip = player.animationClips[i];
            Log.Info("正在播放的动画：" + clip.Name);
            player.play(i, WrapMode.Once);
            // The wait follows the playing speed: a clip of 3 seconds at speed 2 takes 1.5
            // seconds.
            yield return Wait.Seconds(clip.Seconds / player.speed);
        }

        Destroy();
    }
}
