/*
 * Shows the result of a timed game on a card and offers another try at the same distance. Build
 * lays out the card with its remarks hidden; OnStarted then settles the game mode and fills in
 * stars, score and remarks. The earlier best is read before Settle is called, so Compare works
 * with the value as it stood until then.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>How a timed game went: stars, the score, and how it compares with the best one before.</summary>
[Template(TimeLimitGameMode.SettleView)]
public sealed class TimeLimitGameSettleView : GameSettleView
{
    private static readonly Slot<TimeLimitGameSettleView?> sole = new(static () => null);

    private readonly Stars stars = new() { Place = Place.At(Alignment.LowerCenter) };
    private readonly Number score = new() { Name = "Score", Format = Rings.Format, Align = Alignment.MiddleCenter };
    private readonly Chip record = new() { Name = "Record", Icon = Icons.Trophy, Tone = Tone.Gold, IsVisible = false };
    private readonly Caption spared = Remark("Spared"), rest = Remark("Rest");

    /// <summary>null: no timed game has ended</summary>
    public static TimeLimitGameSettleView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>At the same distance.</summary>
    public override void OnClick_Again()
    {
        // The next number is set before the scene loads: with insCount at 2 it becomes 3. The
        // distance is left as it is, which keeps the new game at the same range.
        TimeLimitGameMode.insCountWillTryAgain = TimeLimitGameMode.insCount + 1;
        Stage.Scenes.Load(Stage.Scenes.Active.Name);
        if (CommonConfig.StandaloneModeOrPlatformB) AudioMgr.bNeedPlayStartAudio = true;
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Shade(),
            new Card
            {
                Place = Place.At(Alignment.MiddleCenter, new Edges(0, 0, 0, 60)), Width = 680, IsHigh = true,
                Padding = new Edges(60, 48, 60, 0), Spacing = 8, Align = Alignment.UpperCenter,
                Children =
                [
                    // The stars reach beyond the upper edge of the card.
                    new Area { Name = "Stars", Height = 90, Width = 480, Children = [stars] },
                    new Body
                    {
                        Key = GlobalData.IsGun ? "time-limit_at-distance_gun" : "time-limit_at-distance",
                        Arguments = [TimeLimitGameMode.distance], Tone = Tone.Soft,
                    },
                    score, record, rest, spared,
                    new Space { Height = 8 },
                    WaysOn(),
                ],
            },
        ],
    };

    protected override void OnCreated() => ins = this;

    protected override void OnStarted()
    {
        base.OnStarted();
        var before = BestScore.At(TimeLimitGameMode.distance);
        // Goes on only if Settle yields exactly an int and then a float. Without a game mode, or
        // with a result of another shape, the remarks stay hidden and no stars are awarded.
        if (GameMgr.ins?.gameMode?.Settle() is not [int won, float rings]) return;
        stars.Award(won);
        score.CountTo(rings);
        Compare(rings, before);
        // Less than one whole second spared earns no remark; the cast below drops fractions, so
        // 12.7 reads as 12.
        if (GameMgr.ins?.gameMode is not TimeLimitGameMode { secondsSpared: >= 1 and var seconds }) return;
        spared.IsVisible = true;
        (spared.Key, spared.Arguments) = ("time-limit_no-rounds", [(int)seconds]);
    }

    private static Caption Remark(string name)
        => new() { Name = name, Tone = Tone.Soft, Align = Alignment.MiddleCenter, IsVisible = false };

    /// <summary>
    /// At most one of the two remarks shows: 92.5 after 90 shows the record with 2.5, 85 after 90
    /// shows the rest with 5, and an equal score shows neither.
    /// </summary>
    private void Compare(float rings, float before)
    {
        record.IsVisible = rings > before;
        rest.IsVisible = rings < before;
        // A best of 0 counts as no earlier game, so the difference written below is then the whole
        // score.
        record.Key = before > 0 ? "time-limit_new-best" : "time-limit_first-best";
        record.Arguments = [Rings.Write(rings - before)];
        rest.Key = "time-limit_below-best";
        rest.Arguments = [Rings.Write(before - rings)];
    }
}
