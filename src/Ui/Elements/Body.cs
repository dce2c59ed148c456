using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A sentence or two.</summary>
public sealed class Body() : Label(Lettering.Body);
