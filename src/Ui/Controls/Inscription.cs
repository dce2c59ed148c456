using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>What stands on a control.</summary>
internal sealed class Inscription(Lettering lettering) : Label(lettering)
{
    /// <summary>A control grows with its words.</summary>
    public bool IsShort { get; init; }

    protected override bool IsFirm => !Wraps && !IsShort;
}
