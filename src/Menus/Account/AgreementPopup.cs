/*
 * Keeps the player's answer to the agreements in the store and carries it over to the tick boxes
 * of the scene. Both buttons, the menu's back action and a consent found at start all go through
 * Answer, which saves, hides and ticks in one place. Hiding only switches the canvas off, so Show
 * can bring the same popup back.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Account;

/// <summary>Asks for the player's consent until he gives it once, and whenever he registers. It is hidden, never gone.</summary>
public sealed class AgreementPopup : Popup, MenuBackInterface
{
    private const string StoreKey = "AgreementPopupChecked";

    /// <summary>null: the screen below goes on</summary>
    public Action? onDisagree { get; set; }

    /// <summary>
    /// Going back counts as a refusal, with the same effects as the button.
    /// </summary>
    bool MenuBackInterface.OnMenuBack()
    {
        Disagree();
        return true;
    }

    public void Show() => SetVisible(true);

    public void Agree() => Answer(true);

    public void Disagree()
    {
        Answer(false);
        // Called after the answer is stored and the popup hidden, so the handler already finds
        // both done.
        onDisagree?.Invoke();
    }

    public void EnterUserAgreement() => AgreementView.EnterUserAgreement(this);

    public void EnterPrivacyAgreement() => AgreementView.EnterPrivacyAgreement(this);

    protected override Dialog Build() => new()
    {
        Width = 640, Spacing = 16,
        Children =
        [
            new Heading { Key = "agreement_title" },
            new Body { Key = "agreement_text" },
            new Row
            {
                IsEven = true,
                Children =
                [
                    new QuietButton { Key = "agreement_user", IsSmall = true, Clicked = EnterUserAgreement },
                    new QuietButton { Key = "agreement_privacy", IsSmall = true, Clicked = EnterPrivacyAgreement },
                ],
            },
            new Row
            {
                IsEven = true,
                Children =
                [
                    new Button { Key = "agreement_disagree", Clicked = Disagree },
                    new PrimaryButton { Key = "agreement_agree", Clicked = Agree },
                ],
            },
        ],
    };

    protected override void OnStarted()
    {
        // Runs the full answer rather than just hiding, so that the tick box also shows the
        // consent given earlier.
        if (Stage.Store.Whole(StoreKey) == 1) Answer(true);
    }

    private void Answer(bool isAgreed)
    {
        // A refusal overwrites an earlier consent with 0, so the next start no longer hides the
        // popup by itself.
        Stage.Store.Set(StoreKey, isAgreed ? 1 : 0);
        SetVisible(false);
        AgreenmentOption.ins?.SetAgreementChecked(isAgreed);
    }

    // With its canvas, which the scene shows again.
    private void SetVisible(bool isVisible)
    {
        // Without a canvas this does nothing.
        if (Canvas is { } canvas) canvas.GameObject.IsSwitchedOn = isVisible;
    }
}
