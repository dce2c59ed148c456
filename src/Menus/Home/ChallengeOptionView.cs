using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The games that are played against something living, or at least moving.</summary>
[Template("Prefabs/Views/Home/ChallengeOptionView")]
public sealed class ChallengeOptionView : ChoiceView<ChallengeOptionView>
{
    // Five stand side by side.
    private const float CardUnits = 217;

    private readonly CardButton wolf, wall, duck, fruit;

    public ChallengeOptionView()
    {
        wolf = Card("Item1", "wolf_level", "WolfHunt", GameTypes.WolfHunt);
        wall = Card("Item3", "wild_level", "LevelWildAttack", GameTypes.WaveDefence);
        duck = Card("Item4", "duck_level", "LevelDuckHunter", GameTypes.DuckHunt);
        fruit = Card("BtnFruitMaster", "FruitExpert", "FruitExpert", GameTypes.FruitGame);
    }

    public void StartGame(int gameType)
    {
        if (GlobalDataTemp.pkMatchType == PKMatchType.OnlinePK)
        {
            if (GameTypes.OnlinePKOf(gameType) is not { } matchGameType) return;
            GlobalDataTemp.matchGameType = matchGameType;
            ViewMgr.Instance.ShowView<PKMatchView>();
            return;
        }

        var isForTwo = GlobalDataTemp.pkMatchType == PKMatchType.LocalPK;
        GlobalData.pkMatchType = GlobalDataTemp.pkMatchType;
        GameMgr.gameType = isForTwo && GameTypes.LocalPKOf(gameType) is { } match ? match : gameType;
        Doors.Play(GameTypes.SceneOf(GameMgr.gameType));
    }

    public override void OnInitView()
    {
        var isAlone = GlobalDataTemp.pkMatchType == PKMatchType.None;
        var isAbroad = CommonConfig.AppArea != 0;
        wolf.IsVisible = isAbroad || !isAlone;
        wall.IsVisible = !isAbroad && isAlone;
        duck.IsVisible = fruit.IsVisible = isAlone;
    }

    protected override Element Build() => PageOf("mode_challenge",
        Card("Item", "rabbit_level", "HareHunt", GameTypes.RabbitHunt),
        Card("Item2", "hunt_level", "PheasuntHunt", GameTypes.PheasantHunt),
        wolf, wall, duck, fruit);

    private CardButton Card(string name, string picture, string key, int gameType)
    {
        var detail = Doors.HasGame(gameType) ? null : Doors.ComingSoon;
        return ChoiceCard.Of(name, "Textures/GameIcon/" + picture, key, detail, () => StartGame(gameType), CardUnits);
    }
}
