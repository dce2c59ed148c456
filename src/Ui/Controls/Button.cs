using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>One of several things to do.</summary>
public sealed class Button : WordButton
{
    private protected override Coat CoatIn(Surround surround) => Coat.Secondary(surround);
}
