/*
 * Builds a dialog from the title and columns that a subclass supplies, with an arrow above and
 * below each column and two buttons at the foot. The columns change the group's value while they
 * are moved, so cancelling only skips Enter and doesn't restore the earlier value.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Widgets;

namespace Kd.Picker;

/// <summary>A dialog of columns. One drags them, or steps them with the arrows: nobody drags with a bow.</summary>
public abstract class PickerGroup : Popup
{
    protected abstract string Title { get; }

    /// <summary>
    /// Read when the dialog is built, so it has to be filled by then.
    /// </summary>
    protected abstract PickerColumn[] Columns { get; }

    /// <summary>The dialog is gone already.</summary>
    protected abstract void Enter();

    protected override Dialog Build() => new()
    {
        Width = Width, Spacing = 20,
        Children =
        [
            new Heading { Key = Title },
            new Row { IsEven = true, Children = [.. Columns.Select(Frame)] },
            new Row
            {
                IsEven = true,
                Children =
                [
                    new Button { Key = "common_cancel", Clicked = Close },
                    new PrimaryButton { Key = "common_done", Clicked = Confirm },
                ],
            },
        ],
    };

    private void Confirm()
    {
        // Closes first, so that whatever Enter sets off, such as another dialog, doesn't start
        // beneath this one.
        Close();
        Enter();
    }

    /// <summary>
    /// Up passes -1 because earlier values stand higher in a column.
    /// </summary>
    private static Column Frame(PickerColumn column) => new()
    {
        Spacing = 4, Align = Alignment.UpperCenter,
        Children =
        [
            new Caption { Key = column.Title, Tone = Tone.Soft },
            new IconButton { Icon = Icons.Up, IsSmall = true, Clicked = () => column.Press(-1) },
            column,
            new IconButton { Icon = Icons.Down, IsSmall = true, Clicked = () => column.Press(1) },
        ],
    };
}
