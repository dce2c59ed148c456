namespace Fletchwise.App.Animation;

/// <param name="completeCount">how often the clip has come to its end since it was started</param>
public readonly record struct AnimationPlayerCompleteResult(int index, string animationName, int completeCount);
