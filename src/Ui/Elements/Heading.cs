using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>The title of a card or a dialog.</summary>
public sealed class Heading() : Label(Lettering.Heading);
