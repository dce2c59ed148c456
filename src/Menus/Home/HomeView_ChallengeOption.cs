using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Menus.Home.FocusOn;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Selectable = Fletchwise.Engine.Controls.Selectable;

namespace Fletchwise.Menus.Home;

/// <summary>The games that go with a bow or with a gun, three times over: so there is always one more on each side.</summary>
// Before the keys of other screens: the press that closes one of them must not start a game here.
[Order(-100)]
public sealed class HomeView_ChallengeOption : Section
{
    private const int Rounds = 3;

    private readonly List<GameCard> games = [];
    private readonly ScrollView scrollView = new() { Name = "ScrollView" };

    /// <summary>null: there are no cards</summary>
    public Selectable? MiddleCard => scrollView.Selected;

    /// <summary>All cards together.</summary>
    internal ScrollView Row => scrollView;

    public void refreshList(DeviceMode deviceMode)
    {
        Log.Info("refreshList:" + deviceMode);
        games.Clear();
        foreach (var gameType in HomeOrder.Carousel)
            if (GameCards.Of(gameType) is { } card && card.IsFor(deviceMode))
                games.Add(card);

        var items = Items;
        Log.Info($"图标生成的数量是：{items.Count}");
        // Whoever comes back from a game finds it in the middle, also when he only had a look at it, or played with somebody.
        var played = GameCards.Of(GameMgr.gameType) is { } last ? Math.Max(0, games.IndexOf(last)) : 0;
        scrollView.UpdateData(items, played);
    }

    /// <summary>Another player has another best score.</summary>
    public void RenderBestScore() => scrollView.UpdateDetails(Items);

    public void StartGame(int gameType)
    {
        GameMgr.gameType = GlobalData.singlePlayerGameType = gameType;
        Doors.Play(gameType);
    }

    /// <summary>Some games can be played in several ways; the others begin at once.</summary>
    public void JudgmentMode(int startGameType)
    {
        var card = GameCards.Of(startGameType);
        var isForTwoBows = card?.TwoBows is { } together && ModeSelectView.IsForTwoBows
            && (together.NeedsNoAccount || !PlayerAim.First.FollowsLight);
        if (card?.ForTwo is null && !isForTwoBows)
        {
            StartGame(startGameType);
            return;
        }

        GameMgr.judgmentGameType = startGameType;
        ViewMgr.Instance.ShowView<ModeSelectView>();
        if (ModeSelectView.ins is not { } modes) return;
        modes.isShowButton = isForTwoBows;
        modes.isShowLocalPKBtn = card?.ForTwo is not null;
        modes.isShowNetworkPKBtn = card?.Online is not null;
    }

    protected override Element Build()
    {
        scrollView.OnSelectionChanged(Choose);
        return new Area
        {
            Children =
            [
                scrollView,
                Turner(Icons.PreviousPage, Alignment.MiddleLeft, scrollView.SelectPrevCell),
                Turner(Icons.NextPage, Alignment.MiddleRight, scrollView.SelectNextCell),
            ],
        };
    }

    protected override void OnFrame()
    {
        if (Takes(Key.Left)) Step(-1);
        if (Takes(Key.Right)) Step(1);
    }

    private bool Takes(Key key) => Stage.Input.WasPressed(key) && HasKeys && Stage.Input.Take(key);

    private void Step(int direction)
    {
        scrollView.Step(direction);
        if (MiddleCard is { } card) KeyBoardSelector.ins?.Mark(card);
    }

    /// <summary>The player is at a card, or nowhere else while no other screen lies over the cards.</summary>
    private bool HasKeys => KeyBoardSelector.ins is { } keys && MiddleCard is { } card
        && (keys.Cursor is { } cursor ? cursor.GameObject.GetAbove<ScrollView>() == scrollView : keys.IsBtnCanReach(card));

    private IReadOnlyList<ItemData> Items
        => [.. Enumerable.Range(0, games.Count * Rounds).Select(index => CellOf(GameAt(index)))];

    private GameCard GameAt(int index) => games[index % games.Count];

    private static ItemData CellOf(GameCard card)
    {
        if (!Doors.HasGame(card.Number))
            return new ItemData(card.PictureNow, card.Name, card.TextNow, Doors.ComingSoon) { IsLocked = true };
        return card.Number == HomeOrder.AtTarget && BestScore.Arguments is { } best
            ? new ItemData(card.PictureNow, card.Name, card.TextNow, BestScore.Key, best)
            : new ItemData(card.PictureNow, card.Name, card.TextNow);
    }

    private IconButton Turner(Icon icon, Alignment side, Action turn)
    {
        // In the middle of the smaller pictures.
        var margin = Margins.Of(Stage.Screen).Side;
        return new IconButton { Icon = icon, Place = Place.At(side, new Edges(margin, 84, margin, 0)), Clicked = turn };
    }

    private void Choose(int index, bool selected)
    {
        if (!selected) return;
        var gameType = GameAt(index).Number;
        if (Doors.HasGame(gameType)) JudgmentMode(gameType);
        else Doors.Say(Doors.ComingSoon);
    }
}
