using System.Numerics;

namespace Fletchwise.Engine.Modelling;

/// <summary>A bone turns about its head. It has no resting rotation; -1 as parent is the root.</summary>
public readonly record struct Bone(string Name, int Parent, Vector3 Head);
