using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A welcome, the title of a round.</summary>
public sealed class Display() : Label(Lettering.Display);
