using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>The title of a screen.</summary>
public sealed class Title() : Label(Lettering.Title);
