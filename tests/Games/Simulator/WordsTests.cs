/*
 * Opens the simulator's screens in three languages at three window sizes and collects the texts
 * that do not fit. Open shows one view alone and calls Look, which lets a moment pass and adds
 * what Misfits finds to a set shared by all languages. The views get extreme content, such as
 * empty magazines and long numbers, because that is where room runs out.
 */
using Fletchwise.Game;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Ui.Controls;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class WordsTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void EveryScreenHasRoomForItsWords(int width, int height)
    {
        // A set, since the same misfit may turn up on many looks. It is checked only at the end,
        // so a failure lists them all.
        var misfits = new SortedSet<string>();
        for (var language = 0; language < 3; language++)
        {
            using var game = new GameStage(new GameStart { Scene = "Canvas", IsStandalone = true, Language = language });
            game.Stage.Screen.Resize(width, height);
            game.Load(SimulatorScene.Name);
            game.Advance(0.1f);
            var kinds = game.Find<Menu>();
            // Chosen is itself the counter, so the menu has switched before Look runs.
            for (kinds.Chosen = 0; kinds.Chosen < kinds.Entries.Length - 1; kinds.Chosen++) Look();
            Open(nameof(SettingUIView));
            Open(nameof(MainScreenUIView));
            Open(nameof(TacticalModeSettingUIView));
            Open(nameof(RankingUIView));
            foreach (var filter in game.Stage.FindAll<CardButton>())
            {
                filter.Clicked?.Invoke();
                Look();
            }

            foreach (var drill in TrainTaskLoader.GetInstance().TrainInfos)
            {
                Open(nameof(TrainTaskDetailUIView), drill);
                // The run is made directly, without playing it, since the screens need just its
                // data.
                var run = TrainHandles.Make(new BaseTrainCallBack(), drill, DifficultyType.Advance)!;
                run.InitGunData(TrainTaskLoader.GetInstance().CurFirearmData);
                Open(nameof(ExecuteTrainUIView), run);
                // Brings up the warnings for an empty gun, so that their words are measured too.
                EventCenter.GetInstance().RunEvent(EventKey.OnShootWitchEmptyBullets);
                EventCenter.GetInstance().RunEvent(EventKey.OnShootWitchChamberEmpty);
                EventCenter.GetInstance().RunEvent(EventKey.OnBulletNumsChanged,
                    new BulletNumsEventData { magazineBulletNums = 0, magazineCapacity = 30 });
                Look();
                // Five digits stand in for a wide result.
                foreach (var metric in run.GetTrainResultData().Metrics.Values) metric.value = 12345;
                Open(nameof(TrainSettlementUIView), run);
            }

            void Open(string view, params object?[] about)
            {
                UIManager.GetInstance().HideAllUIView();
                UIManager.GetInstance().ShowUIView(view, about);
                Look();
            }

            void Look()
            {
                // Gives the layout time to settle before it is measured.
                game.Advance(0.05f);
                misfits.UnionWith(Misfits.In(game.Stage));
            }
        }

        Assert.Equal("", string.Join('\n', misfits));
    }
}
