using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

/// <summary>
/// Two players at one server, each with a game of his own, at the ends of long lines. Time passes faster for them than outside.
/// </summary>
internal sealed class Duel : Party
{
    private const float FrameSeconds = 1f / 30;

    // There and back, as between two towns.
    private const double DelaySeconds = 0.08, JitterSeconds = 0.02;

    private double seconds;

    public Duel(Club club) : this(new Cable(club.Port)) { }

    private Duel(Cable cable) : base(cable.Address, players: 2)
    {
        Cable = cable;
        cable.Now = () => Volatile.Read(ref seconds);
        cable.Delay = static () => (DelaySeconds + Random.Shared.NextDouble() * JitterSeconds) / 2;
    }

    public Cable Cable { get; }

    public IEnumerable<string> Errors => Games.SelectMany(static game => game.Errors);

    /// <summary>What a player is told on the home screen; null: nothing</summary>
    public string? TipAt(int player) => this[player].Stage.Find("BackgroundTip")?.GetBelow<TextGraphic>()?.Content;

    public bool All(Func<bool> isSo) => At(0, isSo) && At(1, isSo);

    public void SignIn() => PlayUntil(() => All(GameStage.IsSignedIn));

    /// <summary>Waits until a button can be seen, and presses it.</summary>
    public void Press(int player, string button)
    {
        PlayUntil(() => this[player].Stage.Find(button) is { IsActive: true });
        this[player].Stage.Find(button)!.Need<Button>().Invoke();
    }

    /// <summary>Both look for somebody, and find each other.</summary>
    public void Meet(int gameType = GameTypes.OnlinePK)
    {
        SignIn();
        for (var player = 0; player < Games.Length; player++) Seek(player, gameType);
        PlayUntil(() => All(() => GameMgr.gameType == gameType && GameMgr.ins is { guideFinish: true }));
    }

    public PKMatchingView Seek(int player, int gameType = GameTypes.OnlinePK) => At(player, () =>
    {
        Games[player].Controller.PullLink(); // a hand aims
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        GlobalData.matchGameType = gameType;
        return PKMatchingView.Create();
    });

    /// <summary>The lines to the server are cut, but for the one to each other. Games make them anew by themselves.</summary>
    public void BreakSessions() => Cable.Pull(keeps: Games.Length);

    public void Play(double seconds)
    {
        var end = this.seconds + seconds;
        PlayUntil(() => this.seconds >= end);
    }

    /// <param name="aim">where whoever has the bow shoots; null: nobody does; its answer null: not now</param>
    public void PlayUntil(Func<bool> until, Func<Vector3?>? aim = null) => Outside.Await(until, _ =>
    {
        foreach (var game in Games)
        {
            // Scenery is made on other threads, which are slower than a game without a window.
            game.Stage.Scenes.AwaitPreparation();
            game.Stage.Step(FrameSeconds);
            if (aim is not null) Shoot(game, aim);
        }

        Volatile.Write(ref seconds, seconds + FrameSeconds);
    }, () => LastWords);

    public override void Dispose()
    {
        base.Dispose();
        Cable.Dispose();
    }

    private static void Shoot(GameStage game, Func<Vector3?> aim)
    {
        if (ArmBow.ins is not { banLogic: false, banShoot: false } bow || !bow.IsCanShoot() || aim() is not { } place) return;
        BowCamera.ins?.Transform.LookAt(place);
        game.Advance(0.2f); // a hand that lets go takes a little of the way back
        bow.ADS_fire(bAddCount: true);
    }
}
