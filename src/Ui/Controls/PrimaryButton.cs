using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>The one main thing to do on a screen.</summary>
public sealed class PrimaryButton : WordButton
{
    private protected override Coat CoatIn(Surround surround) => Coat.Primary(surround);
}
