using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>One list of people. What was known is shown at once, and what the server says takes its place.</summary>
public abstract class PeopleBox : Section
{
    private const float NobodyUnits = 260; // above the tip that says so

    private static readonly Slot<KnownLists<IReadOnlyList<Friend>>> Known = new(static () => new());

    private readonly LongList<Friend, PersonCard> list;
    private readonly HashSet<int> gone = []; // since the server was asked: its answer may still have them
    private readonly Loading loading = new() { ExcuseKey = "common_no-answer", Height = NobodyUnits, IsVisible = false };
    private Empty? nobody; // null: there is no way to others from here

    protected PeopleBox() => list = new()
    {
        Row = NewCard, RowUnits = PersonCard.Units, Columns = 2, Spacing = new Vector2(24, 18),
    };

    /// <summary>How it tells who is online.</summary>
    public OnlineSign Sign { get; init; }

    /// <summary>The way to others, where nobody is; null: this is it</summary>
    public Action? Search { get; init; }

    /// <summary>Who is listed now.</summary>
    public IReadOnlyList<Friend> People => list.Items;

    /// <summary>What is said when nobody is listed: the text is its own key.</summary>
    protected abstract string NobodyText { get; }

    protected abstract PersonCard NewCard();

    /// <summary>What stands above the list.</summary>
    protected virtual Element[] BuildTop() => [];

    /// <summary>The server's list is here, also when it is empty.</summary>
    protected virtual void OnAnswer(IReadOnlyList<Friend> people) { }

    protected override Element Build()
    {
        if (Search is not null) nobody = new Empty
        {
            Icon = Icons.Friends, Key = "friend_nobody-here", Height = NobodyUnits, IsVisible = false,
            Help = new PrimaryButton { Name = "BtnSearch", Key = "friend_search", Icon = Icons.Search, Clicked = Search },
        };
        return new Column { Name = "Content", Children = nobody is null ? [.. BuildTop(), list] : [nobody, loading, list] };
    }

    /// <summary>Shows what is known, and asks for the list.</summary>
    protected void Ask(Action<Action<List<Friend>>> question)
    {
        Start(Questions.Ask(question, Answer));
        gone.Clear();
        ShowKnown();
        PopupMgr.ins.ClearAllTip();
    }

    protected void Answer(List<Friend> answer)
    {
        if (!this.Exists()) return;
        var people = answer.FindAll(person => !gone.Contains(person.PlayerID));
        Known.Value[Name] = people;
        ShowKnown();
        // Where there is a way to others, the list says so itself.
        if (people.Count == 0 && nobody is null) PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey(NobodyText));
        OnAnswer(people);
    }

    protected void TakeOut(Friend person)
    {
        gone.Add(person.PlayerID);
        Known.Value[Name] = [.. People.Where(other => other.PlayerID != person.PlayerID)];
        ShowKnown();
    }

    private void ShowKnown()
    {
        var known = Known.Value[Name];
        list.Items = known ?? [];
        loading.IsVisible = known is null;
        if (nobody is null) return;
        nobody.IsVisible = known is { Count: 0 };
        nobody.Arguments = [LoginMgr.myUserInfo.id];
    }
}
