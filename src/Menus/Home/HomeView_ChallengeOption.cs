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

namespace Fletchwise.Menus.Home;

/// <summary>The games that go with a bow or with a gun, three times over: so there is always one more on each side.</summary>
// Before the keys of other screens: the press that closes one of them must not start a game here.
[Order(-100)]
public sealed class HomeView_ChallengeOption : Section
{
    private const int Rounds = 3;
    private const string Pictures = "Textures/GameIcon/";

    private static readonly string[] gameTextIds =
        ["OlynpicArchery", "WolfHunt", "LevelWildAttack", "FruitExpert", "LevelDuckHunter", "HareHunt", "PheasuntHunt"];

    private static readonly string[] gameTextIds_gun =
        ["OlynpicArcheryGun", "FruitExpert", "ShotSimulator", "MovingTarget", "LevelDuckHunter"];

    private readonly List<LevelInfo> levelInfos =
    [
        new("静止靶", Pictures + "OlynpicArchery", "OlynpicArchery", GameTypes.TimeLimit),
        new("静止靶", Pictures + "OlynpicArcheryGun", "OlynpicArcheryGun", GameTypes.TimeLimit),
        new("兔子关卡", Pictures + "rabbit_level", "HareHunt", GameTypes.RabbitHunt),
        new("野鸡关卡", Pictures + "hunt_level", "PheasuntHunt", GameTypes.PheasantHunt),
        new("野狼关卡", Pictures + "wolf_level", "WolfHunt", GameTypes.WolfHunt),
        new("野鸭关卡", Pictures + "duck_level", "LevelDuckHunter", GameTypes.DuckHunt),
        new("荒野射击", Pictures + "wild_level", "LevelWildAttack", GameTypes.WaveDefence),
        new("水果达人", Pictures + "FruitExpert", "FruitExpert", GameTypes.FruitGame),
        new("移动靶", Pictures + "movingTarget_level", "MovingTarget", GameTypes.SpaceGame),
    ];

    private readonly List<LevelInfo> _tempLevelInfos = [];
    private readonly ScrollView scrollView = new() { Name = "ScrollView" };

    /// <summary>null: there are no cards</summary>
    public Engine.Controls.Selectable? MiddleCard => scrollView.Selected;

    public void AddLevelInfo()
        => levelInfos.Add(new("射击实验室", Pictures + "ShotSimulator_level", "ShotSimulator", GameTypes.Simulator));

    public void refreshList(DeviceMode deviceMode)
    {
        Log.Info("refreshList:" + deviceMode);
        string[] ids = deviceMode switch { DeviceMode.Archery => gameTextIds, DeviceMode.Gun => gameTextIds_gun, _ => [] };
        if (ids.Length == 0) return;

        _tempLevelInfos.Clear();
        foreach (var id in ids)
            if (levelInfos.Find(level => level.textId == id) is { } level)
                _tempLevelInfos.Add(level);

        var count = _tempLevelInfos.Count == 0 ? 0 : ids.Length * Rounds;
        Log.Info($"图标生成的数量是：{count}");
        scrollView.UpdateData([.. Enumerable.Range(0, count).Select(index => Card(LevelOf(index)))]);
        scrollView.SelectCell(0, true);
    }

    public void StartGame(int gameType)
    {
        GameMgr.gameType = GlobalData.singlePlayerGameType = gameType;
        if (gameType is >= GameTypes.DuckHunt and <= GameTypes.Simulator) Doors.Play(GameTypes.SceneOf(gameType));
    }

    /// <summary>Archery and hunts can be played in several ways; the others begin at once.</summary>
    public void JudgmentMode(int startGameType)
    {
        var isWall = startGameType == GameTypes.WaveDefence;
        if (isWall ? !ModeSelectView.IsForTwoBows
            : startGameType is not (GameTypes.TimeLimit or GameTypes.RabbitHunt or GameTypes.PheasantHunt or GameTypes.WolfHunt))
        {
            StartGame(startGameType);
            return;
        }

        GameMgr.judgmentGameType = startGameType;
        ViewMgr.Instance.ShowView<ModeSelectView>();
        if (ModeSelectView.ins is not { } modes) return;
        modes.isShowButton = isWall || (startGameType == GameTypes.TimeLimit && AimHandler.bRuning9Axis());
        modes.isShowLocalPKBtn = modes.isShowNetworkPKBtn = !isWall;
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

    private LevelInfo LevelOf(int index) => _tempLevelInfos[index % _tempLevelInfos.Count];

    private static ItemData Card(LevelInfo level)
    {
        if (!Doors.HasGame(level.startGameType))
            return new ItemData(level.Icon, level.Name, level.textId, Doors.ComingSoon) { IsLocked = true };
        return level.startGameType == GameTypes.TimeLimit && BestScore.Arguments is { } best
            ? new ItemData(level.Icon, level.Name, level.textId, BestScore.Key, best)
            : new ItemData(level.Icon, level.Name, level.textId);
    }

    private IconButton Turner(Icon icon, Alignment side, Action turn)
    {
        // In the middle of the smaller pictures.
        var margin = Margins.Of(Stage.Screen).Side;
        return new IconButton { Icon = icon, Place = Place.At(side, new Edges(margin, 84, margin, 0)), Clicked = turn };
    }

    private void Choose(int index, bool selected)
    {
        if (!selected || LevelOf(index) is not { startGameType: >= 0 and var gameType }) return;
        if (Doors.HasGame(gameType)) JudgmentMode(gameType);
        else Doors.Say(Doors.ComingSoon);
    }
}
