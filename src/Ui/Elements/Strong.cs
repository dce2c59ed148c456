using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A name or a value.</summary>
public sealed class Strong() : Label(Lettering.Strong);
