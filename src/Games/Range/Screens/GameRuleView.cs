using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>The rules of a game at the target, one sentence after the other. The game waits, unless others wait for it.</summary>
[Template(GameMgr.RuleGuide)]
public sealed class GameRuleView : ViewBase
{
    private const int TitleText = 200;
    private const double SecondsBetweenPages = 1;

    private readonly Strong content = new() { Name = "Content", Height = 104 };
    private readonly Caption page = new() { Name = "Page", Tone = Tone.Soft };
    private readonly PrimaryButton next = new() { Name = "Next", Icon = Icons.Next, Width = 240 };
    private Picture? picture; // null: it doesn't stand yet
    private int ruleLookIndex;
    private double _lastShootTime = -SecondsBetweenPages;

    protected override int? SortOrder => ViewOrder.Rules;

    private static IReadOnlyList<int> Rules => GameMgr.RuleTexts;

    /// <summary>Turns the page, or ends after the last one. A shot that jolts the bow turns one only.</summary>
    public void Click()
    {
        if (Clock.RealSeconds - _lastShootTime < SecondsBetweenPages) return;
        _lastShootTime = Clock.RealSeconds;
        if (ruleLookIndex < Rules.Count)
        {
            Show(Rules[ruleLookIndex++]);
            return;
        }

        Shade.Linger(ViewOrder.Rules);
        GameObject.Destroy();
        GameDisplays.Show(true);
        GameMgr.ins?.FinishGameRuleGuide();
    }

    protected override Element Build() => new Dialog
    {
        Width = 720, Spacing = 14,
        Children =
        [
            new Heading { Name = "Title", Text = TextAutoLanguage.GetText(TitleText) },
            picture = NewPicture(), content, page,
            new Row { Align = Alignment.MiddleCenter, Children = [next] },
        ],
    };

    protected override void OnStarted()
    {
        GameDisplays.Show(false);
        GameObject.Add(new KeyBoardNavigation());
        if (GlobalData.pkMatchType != PKMatchType.OnlinePK) GameMgr.ins?.addLockerForGamePause(this);
        SimulateMouseController.ins?.AddOpenLocker(this);
        // Whoever chose the game with a shot still has the pointer where its card was.
        SB_EventSystem.ins?.LeadOn();
        next.Clicked = Click;
        Click();
    }

    protected override void OnDestroyed()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        GameMgr.ins?.removeLockerForGamePause(this);
    }

    private Picture NewPicture()
    {
        // A long phone is low: there the picture gives way to the words.
        var isLow = Margins.Of(Stage.Screen) == Margins.Long;
        return new Picture { Path = PictureOf(0), Height = isLow ? 150 : 270, IsWhole = isLow };
    }

    private static string PictureOf(int text) => "art/rule-" + text switch
    {
        1000 => "clock",
        2000 => "turns",
        2001 => "sets",
        2002 => "points",
        2003 => "six",
        _ => "best",
    };

    private void Show(int text)
    {
        picture?.Path = PictureOf(text);
        content.Text = TextAutoLanguage.GetText(text);
        page.Text = $"{ruleLookIndex} / {Rules.Count}";
        var isLast = ruleLookIndex == Rules.Count;
        next.Key = !isLast ? "common_next" : GameMgr.ins is { guideFinish: true } ? "common_continue" : "common_start";
    }
}
