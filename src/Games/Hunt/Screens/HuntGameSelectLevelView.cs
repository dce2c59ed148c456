/*
 * Shows the levels of the current hunt as stops on a way and starts the one that is clicked. Build
 * places the stops by how many levels the user has passed, and Choose closes the view and begins
 * the hunt. The bow is hidden for as long as the view lives.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>The five levels of a hunt as a way through the wood.</summary>
[Template(ChallengeGameMode.Views + nameof(HuntGameSelectLevelView))]
public sealed class HuntGameSelectLevelView : GameChoice
{
    // From the middle of the screen.
    private static readonly Vector2[] stops = [new(-470, -100), new(-235, 80), new(0, -100), new(235, 80), new(470, -100)];

    protected override Element Build()
    {
        // Without a hunt there are no levels to show, so the view stays empty.
        if (GameMgr.ins?.gameMode is not ChallengeGameMode hunt) return new Area();
        var passed = LoginMgr.myUserInfo.GetChallengeLevelPass(GameMgr.gameType);
        // With 2 passed, the heading names level 3 and stands 140 above the third stop. With all
        // passed it is hidden but still built, so both Min calls are needed to keep number and
        // index in range.
        return Page(HuntWords.TitleKey(hunt.animalTypeID),
        [
            new LevelWay { Stops = stops, Passed = passed },
            new Heading
            {
                Name = "Next", Key = "hunt_level", Arguments = [Math.Min(passed + 1, HuntLevel.Last)],
                Place = Around(stops[Math.Min(passed, HuntLevel.Last - 1)] - new Vector2(0, 140)),
                IsVisible = passed < HuntLevel.Last,
            },
            .. stops.Select((place, i) => Stop(i + 1, passed, place)),
        ]);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        ArmBow.ins?.Hide();
        GameObject.Add(new KeyBoardNavigation());
    }

    /// <summary>
    /// Counterpart of the Hide in OnStarted: without it the bow would stay hidden after the view is
    /// gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ArmBow.ins?.Show();
    }

    private static Place Around(Vector2 fromMiddle)
    {
        // In the middle, a margin moves by its half.
        var (plus, minus) = (Vector2.Max(default, fromMiddle) * 2, Vector2.Max(default, -fromMiddle) * 2);
        // (-470, -100) becomes the margins 0, 0, 940 and 200, which shift the element by 470 and
        // 100.
        return Place.At(Alignment.MiddleCenter, new Edges(plus.X, plus.Y, minus.X, minus.Y));
    }

    /// <summary>
    /// Ahead is 0 for the next level to pass and negative for those already passed: with 2 passed,
    /// level 1 gives -2, level 3 gives 0 and level 5 gives 2.
    /// </summary>
    private StepButton Stop(int level, int passed, Vector2 place) => new()
    {
        Name = $"Level{level}", Number = level, Ahead = level - passed - 1, Place = Around(place), Clicked = () => Choose(level),
        Player = new Face { Name = "Icon2", Size = 168, Place = Place.At(Alignment.MiddleCenter) }
            .Showing(LoginMgr.myUserInfo.avatarID),
    };

    /// <summary>
    /// The mode is looked up anew at the click; if it is no longer a hunt, nothing begins.
    /// </summary>
    private void Choose(int level)
    {
        Close();
        (GameMgr.ins?.gameMode as ChallengeGameMode)?.Begin(level);
        AudioMgr.ins.PlayStartAudioByGameType();
    }
}
