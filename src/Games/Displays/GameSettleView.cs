using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>How a game went, and the ways on from there.</summary>
public abstract class GameSettleView : ViewBase
{
    private const int Nobody = 2;
    private const long RematchMilliseconds = 3000;
    private const float RefusalSeconds = 2, CoverSeconds = 0.15f;

    private readonly Throttler throttlerTryAgainOnline = new(RematchMilliseconds);
    private bool isCovered;

    protected override int? SortOrder => ViewOrder.Result;

    /// <summary>Somebody has reason to cheer.</summary>
    protected virtual bool IsWon => true;

    public void OnClick_Back()
    {
        Shade.Linger(ViewOrder.Result);
        GameDisplays.LeaveFrom(this);
    }

    public abstract void OnClick_Again();

    /// <summary>For the rankings.</summary>
    /// <param name="winner">0 or 1; less than 0: nobody</param>
    protected static void TellWinner(int winner) => RankComp.Instance.uploadPKGameRes(winner < 0 ? Nobody : winner);

    /// <summary>Online the other one has to want it, too.</summary>
    protected void AskForRematch()
    {
        if (!throttlerTryAgainOnline.CanPass())
        {
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey("操作过于频繁"));
            return;
        }

        if (Stage.Find<PKInviteNotice>() is { } invitation)
        {
            // Only the opponent can reach a player here: he wants the same.
            invitation.Agree();
            return;
        }

        var matching = PKMatchingView.Create();
        matching.InitForInviterToTryAgain();
        matching.eventOnRejectPKInvite = () =>
        {
            matching.banBackBtnLogic = true;
            matching.After(RefusalSeconds, () =>
            {
                matching.GameObject.Destroy();
                OnClick_Back();
            }).Unscaled();
        };
    }

    /// <summary>How two have fared against each other, and what they can do now.</summary>
    protected static Area Verdict(MatchResult result, Row waysOn) => new()
    {
        Children =
        [
            new Shade(),
            new Card
            {
                Place = Place.At(Alignment.MiddleCenter), IsHigh = true, Padding = new Edges(48, 40), Spacing = 32,
                Align = Alignment.UpperCenter, Children = [result, waysOn],
            },
        ],
    };

    protected Row WaysOn() => WaysOn(Icons.Home, OnClick_Back);

    protected Row WaysOn(Icon backSign, Action back) => new()
    {
        Name = "WaysOn",
        Children =
        [
            new Button { Key = "common_back", Icon = backSign, Clicked = back, Width = 240 },
            new PrimaryButton { Key = "common_again", Icon = Icons.Restart, Clicked = OnClick_Again, Width = 280 },
        ],
    };

    protected override void OnStarted()
    {
        GameDisplays.Show(false);
        GameObject.Add(new KeyBoardNavigation());
        if (IsWon) AudioMgr.ins.PlayWin();
        SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    /// <summary>The wait for a rematch is narrower: of what lies under it, only the edges would be seen.</summary>
    protected override void OnFrame()
    {
        if (isCovered == PKMatchingView.ins.Exists()) return;
        isCovered = !isCovered;
        GameObject.GetBelow<CanvasGroup>()?.FadeTo(isCovered ? 0 : 1, CoverSeconds).Unscaled();
    }
}
