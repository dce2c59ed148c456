/*
 * Builds a question with two buttons on top of Modal, where the reject button and the back key
 * both end in onReject. The key texts and isDanger are read once, when the buttons are built at
 * the start, so they must be set right after Show.
 */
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

    /// <summary>Agreement can't be taken back.</summary>
    public bool isDanger;

    public static ModalView Show() => Show<ModalView>();

    protected override Action? Refusal => onReject;

    private string AgreeKey => onAgreeTextKey ?? "common_yes";

    protected override Element[] BuildAnswers() =>
    [
        new Button { Name = "BtnReject", Key = onRejectTextKey ?? "common_no", Clicked = () => Answer(onReject) },
        isDanger
            ? new DangerButton { Name = "BtnAgree", Key = AgreeKey, Clicked = Agree }
            : new PrimaryButton { Name = "BtnAgree", Key = AgreeKey, Clicked = Agree },
    ];

    /// <summary>
    /// Reads onAgree at the press, so it may be set later.
    /// </summary>
    private void Agree() => Answer(onAgree);
}
