/*
 * Groups three colours in one immutable value that compares by content.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

public sealed record ColorTransotion(Color defaultColor, Color clickColor, Color hoveringColor);
