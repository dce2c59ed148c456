/*
 * Shows the result of a finished run as a radar graph and a list of metrics, with the leaderboard
 * on a second tab. UpdateArguments keeps the run, and UpdateViewCallBack fills both cards from it
 * and hands the score to Upload. Meanwhile OnShowCallBack starts a timer that turns to the
 * leaderboard if that has been filled by then. The ways out, again or back to the drills, both go
 * through the TrainTaskLoader.
 */
using System.Globalization;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What a run was worth, and soon after it, where that stands among the others.</summary>
public sealed class TrainSettlementUIView : BaseUIView
{
    private const float SecondsToRanking = 5, ButtonsUnits = 72, GapUnits = 24;

    private readonly Caption info = new() { Name = "Info", Tone = Tone.Soft, Wraps = false };
    private readonly Tabs tabs;
    private readonly UIRadar radar = new() { Share = 1 };
    private readonly Column metrics = new() { Name = "Metrics", Spacing = 0, Share = 1 };
    private readonly RankBoard board = new() { IsVisible = false };
    private readonly Row totals;
    private readonly PrimaryButton replay;
    private readonly Button back;
    private BaseTrainHandle? handle; // null: nobody said which drill
    private Tween? toRanking;

    public TrainSettlementUIView()
    {
        // The order counts: ShowPanel takes 0 for the result and 1 for the ranking, and so do the
        // places that set Chosen.
        tabs = new Tabs { Entries = ["lab_result", new("home_ranking") { Icon = Icons.Ranking }], Changed = ShowPanel };
        totals = new Row
        {
            Spacing = GapUnits, Stretches = true, IsEven = true,
            Children =
            [
                new Card { Share = 1, Padding = 0, Children = [radar] },
                new Card { Share = 1, Padding = new Edges(32, 16), Children = [metrics] },
            ],
        };
        // The lambda names the field that is just being assigned, hence the exclamation mark; by
        // the time of a click it is set. The button goes off first, so a second press cannot
        // restart twice.
        replay = new PrimaryButton
        {
            Key = "common_again", Icon = Icons.Restart,
            Clicked = () =>
            {
                replay!.IsOff = true;
                TrainTaskLoader.GetInstance().ReStartTrain();
            },
        };
        back = new Button { Key = "lab_to-drills", Icon = Icons.Drill, Clicked = Leave };
    }

    // Whoever shot until the end goes on for a moment.
    protected override float SecondsToNotice => 0.8f;

    /// <summary>
    /// Totals and board lie in the same area, where ShowPanel lets one of them be seen. Below them
    /// 72 + 24 = 96 units stay clear for the buttons.
    /// </summary>
    protected override Element Build() => new LabPage
    {
        Back = Leave, Tools = [tabs],
        Heading = new Column { Spacing = 0, Children = [new Title { Key = "lab_result", Wraps = false }, info] },
        Content = new Area
        {
            Children =
            [
                new Area { Place = Place.Filling(new Edges(0, ButtonsUnits + GapUnits, 0, 0)), Children = [totals, board] },
                new Row { Place = Place.At(Alignment.LowerRight), Height = ButtonsUnits, Children = [back, replay] },
            ],
        },
    };

    protected override void OnShowCallBack()
    {
        // A press has switched off one of them, and the view may be shown again.
        replay.IsOff = back.IsOff = false;
        GameOverInterface.OnGameOver(GameMgr.gameType);
        tabs.Chosen = 0;
        // A timer left from an earlier showing would otherwise change the tab too soon in this
        // one.
        toRanking?.Kill();
        toRanking = After(SecondsToRanking, () =>
        {
            // Asked only when the 5 seconds are over. If the board is not filled by then, the
            // result stays, and the player changes the tab himself.
            if (board.IsFilled) tabs.Chosen = 1;
        });
    }

    /// <summary>
    /// Without arguments, or with a first one of another type, this gives null, and
    /// UpdateViewCallBack then leaves the view as it was.
    /// </summary>
    protected override void UpdateArguments(object?[] args) => handle = args.FirstOrDefault() as BaseTrainHandle;

    protected override void UpdateViewCallBack()
    {
        if (handle is not { TrainInfo: var drill } run) return;
        var results = run.GetTrainResultData().Metrics;
        radar.RefeshRadarGraph([.. results.Values.Select(static metric
            => new GraphData(Words.Of(metric.typeNameID), MetricsWords.Of(metric), (float)metric.value, metric.StageValues))]);
        metrics.Fill(results.Index(), static row => new MetricsItem(row.Item.Key, row.Item.Value, isFirst: row.Index == 0));
        info.Text = string.Join(' ',
            DateTimeOffset.FromUnixTimeMilliseconds(Clock.UnixMilliseconds).ToLocalTime()
                .ToString("yyyy.MM.dd HH:mm", CultureInfo.InvariantCulture),
            Words.Of(drill.detail.nameID), Words.Of(DrillWords.KeyOf(run.DifficultyType)));
        AudioMgr.ins.PlayWin();
        Upload(run);
    }

    /// <summary>
    /// Serves the page's own way back as well as the button. It opens no screen itself but leaves
    /// the rest to FinishTrain.
    /// </summary>
    protected override void Leave()
    {
        back.IsOff = true;
        TrainTaskLoader.GetInstance().FinishTrain();
    }

    private void ShowPanel(int tab) => (totals.IsVisible, board.IsVisible) = (tab == 0, tab == 1);

    /// <summary>A drill of the player's own has no board.</summary>
    private void Upload(BaseTrainHandle run)
    {
        // No task type means no board to send to, so the board gets a message in place of scores.
        if (run.TrainInfo.trainTaskType is not { } task)
        {
            board.Say("lab_no-board");
            return;
        }

        var mode = VirtualMouse.GetInstance().TacticalMode ? ModeType.Tactical : ModeType.NonTactical;
        // The filter puts the score among runs of the same task, difficulty, mode and type of
        // weapon. A run without a score metric counts as 0, and the cast cuts off fractions: 87.9
        // is sent as 87. As an argument, board.Await() runs before the upload begins.
        UserManager.GetInstance().UploadCustomLeaderboard(
            new RankingFilter(task, run.DifficultyType, mode, TrainTaskLoader.GetInstance().CurFirearmData.firearmDeviceType),
            (int)(run.GetTrainResultData().GetMetrics(MetricsType.Score)?.value ?? 0), board.Await());
    }
}
