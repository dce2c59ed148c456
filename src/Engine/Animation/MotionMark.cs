/*
 * Seconds counts from the motion's start, anew in each round.
 */
namespace Fletchwise.Engine.Animation;

public readonly record struct MotionMark(float Seconds, string Name);
