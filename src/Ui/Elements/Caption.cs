using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A second line, a heading of a column.</summary>
public sealed class Caption() : Label(Lettering.Caption);
