/*
 * Writes into the text field that its owner hands over, with a key for each digit from 0 to 9 and
 * one that empties it. It keeps no text of its own, so typing and shooting can be mixed.
 */
using System.Globalization;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>Writes numbers without a keyboard: whoever holds a bow shoots at them.</summary>
internal sealed class DigitPad(TextField field) : Section
{
    protected override Element Build() => new Row
    {
        Name = "Digits",
        Children =
        [
            new Row { Name = "Keys", IsEven = true, Share = 1, Children = [.. Enumerable.Range(0, 10).Select(Digit)] },
            new IconButton { Name = "BtnClear", Icon = Icons.Close, Clicked = () => field.Text = "" },
        ],
    };

    /// <summary>
    /// Adds at the end: with "12" in the field, the key 3 makes "123".
    /// </summary>
    private Button Digit(int digit)
    {
        var text = digit.ToString(CultureInfo.InvariantCulture);
        return new Button { Text = text, Clicked = () => field.Text += text };
    }
}
