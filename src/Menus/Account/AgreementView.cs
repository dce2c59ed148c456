/*
 * Shows one of two documents on a page above the component that asked for it. The static entry
 * methods choose the heading and the server call, and Open builds a fresh view from them and hands
 * it to Overlays.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account;

/// <summary>Something that players agree to, as the server tells it.</summary>
public sealed class AgreementView : ViewBase
{
    private readonly string titleKey;
    private readonly int order;
    private readonly DocumentText text;

    private AgreementView(string titleKey, int order, DocumentText text)
        => (this.titleKey, this.order, this.text) = (titleKey, order, text);

    protected override int? SortOrder => order;

    /// <param name="opener">stands below it</param>
    public static void EnterUserAgreement(Component opener) => Open(opener, "agreement_user", GateDocuments.GetUserAgreement);

    /// <param name="opener">stands below it</param>
    public static void EnterPrivacyAgreement(Component opener)
        => Open(opener, "agreement_privacy", GateDocuments.GetPrivacyPolicy);

    /// <summary>
    /// Destroys the view for good; the next opening creates another with its own DocumentText.
    /// </summary>
    public void Back() => GameObject.Destroy();

    protected override Element Build() => new Page { Key = titleKey, Back = Back, Content = text };

    /// <summary>
    /// The server call is passed on uncalled, for DocumentText to use. The sort order is worked out
    /// from the opener once, at this moment.
    /// </summary>
    private static void Open(Component opener, string titleKey, Func<Action<string>, IEnumerator<Wait>> get)
        => Overlays.Show(new AgreementView(titleKey, Sheets.OrderAbove(opener), new DocumentText(get)));
}
