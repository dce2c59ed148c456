using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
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
    private readonly Body text = new() { Name = "Text", Key = "agreement_unreachable" };

    private AgreementView(string titleKey, int order) => (this.titleKey, this.order) = (titleKey, order);

    protected override int? SortOrder => order;

    /// <param name="opener">stands below it</param>
    public static void EnterUserAgreement(Component opener) => Open(opener, "agreement_user", GateDocuments.GetUserAgreement);

    /// <param name="opener">stands below it</param>
    public static void EnterPrivacyAgreement(Component opener) => Open(opener, "agreement_privacy", GateDocuments.GetPrivacyPolicy);

    public void Back() => GameObject.Destroy();

    protected override Element Build() => new Page
    {
        Key = titleKey, Back = Back, Content = new Card { Children = [text] },
    };

    private static void Open(Component opener, string titleKey, Func<Action<string>, IEnumerator<Wait>> get)
    {
        var view = new AgreementView(titleKey, Overlays.OrderAbove(opener));
        Overlays.Show(view);
        view.Start(get(words => view.text.Text = words));
    }
}
