using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <param name="Place">from where it is drawn to where it is now</param>
internal readonly record struct MovingPose(Matrix3x2 Place, float Alpha);
