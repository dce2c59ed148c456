using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account;

/// <summary>The player's consent, and the ways to what he agrees to. All rows of it in a scene say the same.</summary>
public sealed class AgreenmentOption : Section
{
    private static readonly Slot<List<AgreenmentOption>> Rows = new(() => []);

    public TickBox toggle { get; } = new() { Name = "Toggle", Key = "agreement_accept" };

    /// <summary>null: no row stands in this scene</summary>
    public static AgreenmentOption? ins => Rows.Value is [.., var newest] ? newest : null;

    /// <summary>Looked at before anything is posted that needs it.</summary>
    /// <returns>false: the player was told</returns>
    public static bool IsGiven()
    {
        if (ins?.IsAgreementChecked() == true) return true;
        Complaints.Tell("请阅读并同意App协议");
        return false;
    }

    public bool IsAgreementChecked() => toggle.IsOn;

    public void SetAgreementChecked(bool isChecked) => toggle.IsOn = isChecked;

    protected override Element Build()
    {
        if (ins is { } other) toggle.SetWithoutNotify(other.toggle.IsOn);
        toggle.Changed = isOn =>
        {
            foreach (var row in Rows.Value) row.toggle.SetWithoutNotify(isOn);
        };
        Rows.Value.Add(this);
        return new Row
        {
            Spacing = 0, Align = Alignment.MiddleLeft,
            Children =
            [
                toggle,
                new Space { Share = 1 },
                new QuietButton
                {
                    Name = "TextA", Key = "agreement_user", IsSmall = true,
                    Clicked = () => AgreementView.EnterUserAgreement(this),
                },
                new QuietButton
                {
                    Name = "TextB", Key = "agreement_privacy", IsSmall = true,
                    Clicked = () => AgreementView.EnterPrivacyAgreement(this),
                },
            ],
        };
    }

    protected override void OnDestroyed() => Rows.Value.Remove(this);
}
