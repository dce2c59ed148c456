/*
 * Shows the result of a hunt and leads on to the next one. Build reads the game mode and lays out
 * the card, with the level and a rest for one player or the scores for a match; OnStarted then
 * hides the bow, moves the sign and counts the number up. The buttons end in TryAgain, which loads
 * the scene again or, online, asks for a rematch. The mode is read afresh from GameMgr at each
 * use, while the level to play next travels through the static ChallengeGameMode.enterNextLevel,
 * which has to be set before the scene is loaded.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>How a hunt went, and the ways on: once more, to the next level, or home.</summary>
[Template(ChallengeGameMode.Views + nameof(HunterGameSettleView))]
public sealed class HunterGameSettleView : GameSettleView
{
    private const float PopSeconds = 0.3f;

    /// <summary>
    /// A field because two steps share it: Reached sets its format and visibility while the card is
    /// built, and OnStarted makes it count.
    /// </summary>
    private readonly Number spare = new() { Name = "Spare", Align = Alignment.MiddleCenter };
    private Symbol? sign; // null: there was no hunt

    protected override bool IsWon => HasWon;

    /// <summary>
    /// True only if Settle gives exactly one entry and that is Win. No hunt, an empty result or a
    /// second entry beside Win all count as not won.
    /// </summary>
    private static bool HasWon => Hunt?.Settle() is [ChallengeGameMode.Win];

    private static ChallengeGameMode? Hunt => GameMgr.ins?.gameMode as ChallengeGameMode;

    private static bool IsOnline => GlobalData.pkMatchType == PKMatchType.OnlinePK;

    private static ChallengeGameModeLocalPK? Match => Hunt as ChallengeGameModeLocalPK; // null: one player has hunted

    /// <summary>The same level, or the one that was chosen to be next.</summary>
    public void TryAgain()
    {
        GameAssistUI.ins?.recordPlayerRecordsWhenGameTryAgain();
        if (IsOnline)
        {
            // A rematch needs the other player's consent, so nothing is loaded here and no level
            // is written.
            AskForRematch();
            return;
        }

        // Fills in the current level only where none is chosen yet. After GoOn on level 3 the text
        // is already "4" and stays; with null in it, "3" is written. A match leaves it alone.
        if (Match is null && Hunt is { } hunt) ChallengeGameMode.enterNextLevel ??= Write(hunt.currentlevel);
        Stage.Scenes.Load("GameChallenge");
        AudioMgr.bNeedPlayStartAudio = CommonConfig.StandaloneModeOrPlatformB;
    }

    public override void OnClick_Again() => TryAgain();

    public void BackHome() => OnClick_Back();

    protected override Element Build()
    {
        // Without a hunt the view stays empty, sign remains null and OnStarted has nothing to move
        // or count.
        if (Hunt is not { } hunt) return new Area();
        return new Area
        {
            Children =
            [
                new Shade(),
                new Card
                {
                    Name = "Result", Place = Place.At(Alignment.MiddleCenter), IsHigh = true, Padding = new Edges(48, 40),
                    Spacing = 10, Align = Alignment.UpperCenter,
                    Children =
                    [
                        sign = new Symbol
                        {
                            Icon = HuntWords.Sign(hunt.animalTypeID), Size = 96, Tone = IsWon ? Tone.Green : Tone.Soft,
                            IsVisible = Match is null, // two players need its room
                        },
                        new Title
                        {
                            Name = IsWon ? "Win" : "Fail", Key = IsWon ? "hunt_won" : HuntWords.LostKey(hunt),
                            Align = Alignment.MiddleCenter,
                        },
                        Match is { } match ? Scores(match.getHunterGamePlayerScoreCounter().hitScores) : Reached(hunt),
                        new Space { Height = 12 },
                        WaysOn(hunt),
                    ],
                },
            ],
        };
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        ArmBow.ins?.Hide();
        // A match hides the sign and shows scores in place of the rest, so there is nothing to pop
        // or count.
        if (Match is null && Hunt is { } hunt)
        {
            if (sign is not null) Pop(sign.Transform);
            spare.CountTo(RestOf(hunt).Left);
        }

        // Animals that got away have beaten both.
        if (IsOnline && IsWon) TellWinner(Leader());
    }

    /// <returns>-1: both have hit as much</returns>
    private static int Leader()
        => Match?.getHunterGamePlayerScoreCounter().hitScores is [var first, var second] && first != second
            ? first > second ? 0 : 1
            : -1;

    /// <summary>
    /// The invariant culture keeps the text the same whatever the player's language, since it is
    /// handed on as a level and not shown.
    /// </summary>
    private static string Write(int level) => level.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The order of the arms matters. A hunt that isn't won comes first, so lost wolves tell of the
    /// animals left and not of health. With 3 of 10 wolves left it gives 3 and 10; won with 40 of
    /// 100 health, it gives "HP", 40 and 100. Other hunts that are won tell of their arrows.
    /// </summary>
    private static (string Words, int Left, int Full) RestOf(ChallengeGameMode hunt) => hunt switch
    {
        _ when !HasWon => (HuntWords.AnimalsLeft(hunt.animalTypeID), hunt.animalCount, hunt.animalCountMax),
        WolfHuntGameMode wolves => (HuntWords.Life, wolves.hp, wolves.hpMax),
        _ => (HuntWords.ArrowsLeft(), hunt.arrowCount, hunt.arrowCountMax),
    };

    /// <summary>As the stars on the range do.</summary>
    private static void Pop(Transform sign)
    {
        // Starts from nothing so that the first tween has something to grow; the punch follows at
        // full size, which makes 0.6 seconds in all. Unscaled time keeps it going when the game's
        // own time is slowed or halted.
        sign.LocalScale = Vector3.Zero;
        Stage.Current.Tweens.Storyboard().Next(sign.ScaleTo(1, PopSeconds).Eased(Ease.OutCubic))
            .Next(sign.PunchScale(new Vector3(0.3f), PopSeconds, vibrato: 4)).Unscaled().On(sign);
    }

    /// <summary>
    /// Winner is null at one machine and after a loss. Online and won, 5 to 3 gives 0, 3 to 5 gives
    /// 1, and 4 to 4 gives -1.
    /// </summary>
    private static MatchResult Scores(int[] hitScores) => new()
    {
        // At one machine they hunt together.
        Key = "time-limit_score", Points = Array.ConvertAll(hitScores, static hits => (float)hits),
        Winner = IsOnline && HasWon ? Leader() : null,
    };

    /// <summary>The level, and what the next hunt may better: few lose one who can shoot.</summary>
    private Column Reached(ChallengeGameMode hunt)
    {
        // OnStarted asks RestOf again for the number, so words, full amount and count come from
        // the same arm.
        var (words, left, full) = RestOf(hunt);
        // Below "Well hunted!" a large 0 would read as a failure.
        var isLastArrow = IsWon && left == 0;
        // The first 0 is the placeholder for the count, and the quotes make the remainder literal.
        // With full at 10, a count of 5 reads 5/10; unquoted, the 0 of 10 would be a placeholder
        // too.
        spare.Format = $"0'/{full}'";
        // Goes together with the text of "Rest" below: when the number is hidden, LastArrow stands
        // in for the words that would have described it.
        spare.IsVisible = !isLastArrow;
        return new Column
        {
            Spacing = 0, Align = Alignment.UpperCenter,
            Children =
            [
                new Row
                {
                    Spacing = 24,
                    Children =
                    [
                        new Body
                        {
                            Name = "Level", Key = "hunt_level", Arguments = [hunt.currentlevel], Tone = Tone.Soft, Wraps = false,
                        },
                        new Strong { Name = "Rest", Text = isLastArrow ? HuntWords.LastArrow() : words, Wraps = false },
                    ],
                },
                spare,
            ],
        };
    }

    private Row WaysOn(ChallengeGameMode hunt)
    {
        const string again = "common_again";
        var home = new Button { Name = "Btn3", Key = "common_back", Icon = Icons.Home, Clicked = BackHome };
        // No next level can be offered in a match, after a loss or on the last level, so "again"
        // becomes the primary button. Otherwise "next" takes that role and "again" is a plain one.
        if (Match is not null || !IsWon || hunt.currentlevel == HuntLevel.Last)
            return Buttons(home, new PrimaryButton { Name = "Btn1", Key = again, Icon = Icons.Restart, Clicked = TryAgain });

        return Buttons(
            home,
            new Button { Name = "Btn1", Key = again, Icon = Icons.Restart, Clicked = TryAgain },
            new PrimaryButton { Name = "Btn2", Key = "hunt_next", Icon = Icons.Next, Clicked = () => GoOn(hunt) });

        static Row Buttons(params Element[] buttons) => new() { Name = "Btns", Children = buttons };
    }

    /// <summary>
    /// Reached only through the button that WaysOn leaves out on HuntLevel.Last, which keeps the
    /// sum below from passing the last level. The level must be written before TryAgain, which
    /// would otherwise fill in the current one.
    /// </summary>
    private void GoOn(ChallengeGameMode hunt)
    {
        ChallengeGameMode.enterNextLevel = Write(hunt.currentlevel + 1);
        TryAgain();
    }
}
