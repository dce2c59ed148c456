/*
 * Searches for players by the number typed into the field, on the keyboard or on the DigitPad
 * below it. The button and the field's Submitted both call OnClick_SearchPlayer, which limits how
 * often the server is asked. The result goes to the inherited Answer, which lists it or says that
 * nobody was found.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Account;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>Finds a player by his number.</summary>
public sealed class BoxSearchPlayer : StrangerBox
{
    private const long PauseMilliseconds = 3000;

    private readonly TextField field = new() { Name = "InputField", HintKey = "friend_number", Icon = Icons.Search, Share = 1 };
    private readonly Strong own = new() { Name = "Own", Key = "friend_own-number", Wraps = false };
    private long _lastSearchTime;

    protected override string NobodyText => "没有搜索到目标玩家";

    protected override bool TellsGames => false;

    public void OnClick_SearchPlayer()
    {
        var now = Clock.UnixMilliseconds;
        // After a search at 10000, one at 12999 is refused and one at 13000 goes through. A
        // refused try doesn't prolong the pause.
        if (now - _lastSearchTime < PauseMilliseconds)
        {
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey("操作过于频繁"));
            return;
        }

        if (!Complaints.HasGone(UserPlayer.ins is { loginAuthed: true })) return;
        // Set only after the sign-in check, so a try that fails there costs no pause.
        _lastSearchTime = now;
        var wanted = field.Text;
        // Goes round the inherited Ask, so the people found before stay listed until the new
        // answer is here.
        Start(Questions.Ask<List<Friend>>(answer => FriendComp.Instance.searchPlayersByID(wanted, answer), Answer));
    }

    protected override Element[] BuildTop() =>
    [
        new Card
        {
            Name = "SearchBox", Padding = 20,
            Children =
            [
                new Row
                {
                    Children =
                    [
                        own, field, new PrimaryButton
                        {
                            Name = "BtnSearch", Key = "friend_search", Clicked = OnClick_SearchPlayer,
                        },
                    ],
                },
                new DigitPad(field),
            ],
        },
    ];

    protected override void OnEnabled()
    {
        // Set on enabling, so the number shown is that of the account in use then.
        own.Arguments = [LoginMgr.myUserInfo.id];
        PopupMgr.ins.ClearAllTip();
    }

    protected override void OnStarted() => field.Submitted = _ => OnClick_SearchPlayer();
}
