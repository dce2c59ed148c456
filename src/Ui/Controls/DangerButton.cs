using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>What can't be undone: only in dialogs, where it is asked for again.</summary>
public sealed class DangerButton : WordButton
{
    private protected override Coat CoatIn(Surround surround) => Coat.Danger(surround);
}
