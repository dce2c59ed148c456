using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>What stands on a control.</summary>
internal sealed class Inscription(Lettering lettering) : Label(lettering);
