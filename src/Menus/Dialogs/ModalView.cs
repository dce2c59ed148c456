using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Dialogs;

/// <summary>A question with two answers.</summary>
public sealed class ModalView : Modal
{
    // null: the dialog only closes
    public Action? onAgree, onReject;

    /// <summary>null: "Yes"</summary>
    public string? onAgreeTextKey;

    /// <summary>null: "No"</summary>
    public string? onRejectTextKey;

    public static ModalView Show() => Show<ModalView>();

    protected override Action? Refusal => onReject;

    protected override Element[] BuildAnswers() =>
    [
        new Button { Name = "BtnReject", Key = onRejectTextKey ?? "common_no", Clicked = () => Answer(onReject) },
        new PrimaryButton { Name = "BtnAgree", Key = onAgreeTextKey ?? "common_yes", Clicked = () => Answer(onAgree) },
    ];
}
