using Fletchwise.Vision.Geometry;
using Lu.Project;

namespace Fletchwise.Vision.Screens;

/// <summary>The display as one way of searching sees it.</summary>
/// <param name="Sides">bottom, right, top and left; null: no line was found there</param>
/// <param name="Corners">null: the sides make no display</param>
public sealed record FoundScreen(IReadOnlyList<LineIdentified?> Sides, Corners? Corners);
