using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Casting;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>What stays in reach over the home screen and the screens on the way to a game.</summary>
[Template("Prefabs/Views/Home/TopBarView")]
public sealed class TopBarView : ViewBase
{
    /// <summary>What shop and guide take of the upper right corner.</summary>
    public const float ShopUnits = 176;

    internal const string IconGuider = "IconGuider";

    private static readonly Slot<TopBarView?> sole = new(static () => null);
    private static readonly Slot<HashSet<ViewBase>> _needShowItLockers = new(() => []);

    private readonly Strong diamonds = new() { Name = "Text", IsSteady = true, Wraps = false };
    private readonly Card item;
    private readonly IconButton setUp, guider, cast;
    private int shownDiamonds = -1;

    public TopBarView()
    {
        setUp = new IconButton { Name = "IconSetUp", Icon = Icons.Settings, IsVisible = false, Clicked = GoToSetup };
        cast = new IconButton { Name = "IconCast", Icon = Icons.Cast, Clicked = GoToCast };
        guider = new IconButton { Name = IconGuider, Icon = Icons.Guide, Clicked = GoToGuider };
        item = new Card
        {
            Name = "Item", Radius = 36, Padding = new Edges(24, 20), IsVisible = false,
            Children = [new Row { Spacing = 10, Children = [new Symbol { Icon = Icons.Diamond, Tone = Tone.Blue }, diamonds] }],
        };
    }

    /// <summary>null: the home scene doesn't stand</summary>
    public static TopBarView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>For the keys of the screens below it; null: the home scene doesn't stand</summary>
    internal static Transform? Bar => ins.Alive()?.Transform;

    /// <summary>A screen wants the bar on top of it.</summary>
    public static void NeedShowIt(ViewBase locker)
    {
        _needShowItLockers.Value.Add(locker);
        ins?.FollowLockers();
    }

    public static void DontNeedShowIt(ViewBase locker)
    {
        _needShowItLockers.Value.Remove(locker);
        ins?.FollowLockers();
    }

    public void GoToSetup() => Doors.ShowPath(ViewManager2.Path_SettingsView);

    /// <summary>Shows a player round, from the start.</summary>
    public void GoToGuider() => NewUserGuiderManager.ins?.ReviewNewUserGuide();

    public void GoToCast() => ScreenProjectionView.Show();

    public void GoToShop()
    {
        if (!IsInShop) Doors.Show("ShopView");
    }

    protected override Element Build()
    {
        var (side, end) = Margins.Of(Stage.Screen);
        return new Row
        {
            Name = "TopBar", Place = Place.At(Alignment.UpperRight, new Edges(0, 0, side, end)),
            Children = [item, setUp, cast, guider, new IconButton { Name = "IconShop", Icon = Icons.Shop, Clicked = GoToShop }],
        };
    }

    protected override void OnCreated() => ins = this;

    protected override void OnStarted() => FollowLockers();

    protected override void OnFrame()
    {
        if (shownDiamonds == LoginMgr.myUserInfo.diamond) return;
        shownDiamonds = LoginMgr.myUserInfo.diamond;
        diamonds.Text = $"{shownDiamonds}";
    }

    private static bool IsInShop => _needShowItLockers.Value.Any(static locker => locker.GetType().Name == "ShopView");

    private void FollowLockers()
    {
        if (!ViewMgr.HasInstance()) return;
        var highest = -1;
        foreach (var locker in _needShowItLockers.Value)
            if (locker.Exists() && locker.Transform.Parent == Transform.Parent)
                highest = Math.Max(highest, locker.Transform.Index);
        // Taking itself out moves those above it down by one.
        Transform.Index = Transform.Index <= highest ? highest : highest + 1;
        item.IsVisible = IsInShop;
        // The home screen has its own way to the settings.
        setUp.IsVisible = _needShowItLockers.Value.Any(static locker => locker is not HomeView);
        guider.IsVisible = !setUp.IsVisible;
        cast.IsVisible = guider.IsVisible && ScreenProjection.Library is not null;
    }
}
