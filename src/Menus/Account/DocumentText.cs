using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account;

/// <summary>The words of a document that players agree to, on their way from the server.</summary>
/// <param name="fetch">one of the <see cref="App.Server.GateDocuments"/></param>
internal sealed class DocumentText(Func<Action<string>, IEnumerator<Wait>> fetch) : Section
{
    private const float LoadingUnits = 300;

    private readonly Column content = new()
    {
        Children = [new Loading { ExcuseKey = "common_no-answer", Height = LoadingUnits }],
    };

    protected override Element Build() => content;

    protected override void OnStarted() => Start(Fetch());

    private IEnumerator<Wait> Fetch()
    {
        var text = new Body { Name = "Text" };
        yield return Start(fetch(words => text.Text = words));
        if (text.Text == "") text.Key = "agreement_unreachable";
        content.Clear();
        content.Add(new Card { Children = [text] });
    }
}
