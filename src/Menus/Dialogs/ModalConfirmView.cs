using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Dialogs;

/// <summary>Something that the player has to know before it goes on.</summary>
public sealed class ModalConfirmView : Modal
{
    public Action? onConfirm; // null: the dialog only closes

    /// <summary>null: "Next"</summary>
    public string? onConfirmTextKey;

    public static ModalConfirmView Show() => Show<ModalConfirmView>();

    protected override Element[] BuildAnswers() =>
    [
        new PrimaryButton { Name = "BtnConfirm", Key = onConfirmTextKey ?? "common_next", Clicked = () => Answer(onConfirm) },
    ];
}
