using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account;

/// <summary>The words of a document that players agree to, on their way from the server.</summary>
/// <param name="fetch">one of the <see cref="App.Server.GateDocuments"/></param>
internal sealed class DocumentText(Func<Action<string>, IEnumerator<Wait>> fetch) : Section
{
    private const float LoadingUnits = 300;

    private readonly Body text = new() { Name = "Text", IsVisible = false };
    private readonly Loading loading = new() { ExcuseKey = "common_no-answer", Height = LoadingUnits };

    protected override Element Build() => new Card { Children = [loading, text] };

    protected override void OnStarted() => Start(Fetch());

    private IEnumerator<Wait> Fetch()
    {
        yield return Start(fetch(words => text.Text = words));
        if (text.Text == "") text.Key = "agreement_unreachable";
        (loading.IsVisible, text.IsVisible) = (false, true);
    }
}
