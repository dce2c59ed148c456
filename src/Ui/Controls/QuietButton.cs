using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>Something that is seldom needed.</summary>
public sealed class QuietButton : WordButton
{
    private protected override Coat CoatIn(Surround surround) => Coat.Quiet(surround);
}
