using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Animation;

/// <summary>
/// Plays the motions of its object by number and counts how often they come to their end. Games wait for that, seen or not.
/// </summary>
public sealed class AnimationPlayer : Component
{
    // Frames are sums: a hair of tolerance keeps an end from coming one frame late.
    private const float Tolerance = 1e-4f;

    private int playingIndex;
    private WrapMode playingMode;
    private bool isPlaying;
    private bool isPausing;
    private float playingTime;
    private float roundTime;
    private int completeCount;

    public float speed = 1;

    public Action<AnimationPlayerCompleteResult>? completeCallback;

    public IReadOnlyList<Motion> animationClips => Player.Motions;

    private MotionPlayer Player => Need<MotionPlayer>();

    /// <param name="fadeSeconds">how softly it follows on the motion before</param>
    public void play(int index, WrapMode wrapMode, float fadeSeconds = MotionPlayer.UsualFadeSeconds)
    {
        Player.Play(index, wrapMode == WrapMode.Loop, speed, fadeSeconds);
        (playingIndex, playingMode) = (index, wrapMode);
        (playingTime, completeCount) = (0, 0);
        (isPlaying, isPausing) = (true, false);
        roundTime = animationClips[index].Seconds / speed;
    }

    public void Pause()
    {
        if (isPausing) return;
        isPausing = true;
        Player.Stop();
    }

    public void Resume()
    {
        if (!isPausing) return;
        isPausing = false;
        if (isPlaying) Player.Resume();
    }

    /// <summary>The body stays as it is; whoever waits for the end of the clip is called all the same.</summary>
    public void StopAnimation(int index)
    {
        _ = animationClips[index];
        if (Player.Current == index) Player.Stop();
    }

    protected override void OnFrame()
    {
        if (!isPlaying || isPausing) return;
        playingTime += Clock.FrameSeconds;
        if (completeCount >= (int)((playingTime + Tolerance) / roundTime)) return;

        completeCount++;
        isPlaying = playingMode == WrapMode.Loop;
        completeCallback?.Invoke(new(playingIndex, animationClips[playingIndex].Name, completeCount));
    }
}
