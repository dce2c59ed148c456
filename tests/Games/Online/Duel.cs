using System.Diagnostics;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests.Online;

/// <summary>Two players at one server, each with a game of his own. Time passes faster for them than outside.</summary>
internal sealed class Duel : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    private readonly GameStage[] games;

    /// <param name="addresses">of the server, as each player knows it</param>
    public Duel(params string[] addresses) => games =
    [
        .. Enumerable.Range(0, 2).Select(player => new GameStage(
            new GameStart { Server = $"http://{addresses[player % addresses.Length]}", Scene = "Home", Language = 1 })),
    ];

    public IEnumerable<string> Errors => games.SelectMany(game => game.Errors);

    /// <summary>The game becomes the one that all statics speak of.</summary>
    public GameStage this[int player]
    {
        get
        {
            games[player].Stage.Enter();
            return games[player];
        }
    }

    public T At<T>(int player, Func<T> ask)
    {
        games[player].Stage.Enter();
        return ask();
    }

    public bool All(Func<bool> isSo) => At(0, isSo) && At(1, isSo);

    public void SignIn() => PlayUntil(() => All(static () => UserPlayer.ins is { loginAuthed: true, hasGetUserInfo: true }));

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
        for (var player = 0; player < games.Length; player++)
            At(player, () =>
            {
                games[player].Controller.PullLink(); // a hand aims
                UserSettings.ins.deviceCalibrateGuideFinish = true;
                GlobalData.matchGameType = gameType;
                return PKMatchingView.Create();
            });
        PlayUntil(() => All(() => GameMgr.gameType == gameType && GameMgr.ins is { guideFinish: true }));
    }

    /// <param name="besideMeters">how far from the middle each player hits; null: nobody shoots</param>
    public void PlayUntil(Func<bool> until, Func<float>? besideMeters = null)
        => PlayUntil(until, besideMeters is null ? null : () => AimAtTarget(besideMeters()));

    /// <param name="aim">where each player shoots; null: nobody does; its answer null: not now</param>
    public void PlayUntil(Func<bool> until, Func<Vector3?>? aim)
    {
        for (var watch = Stopwatch.StartNew(); !until();)
        {
            if (watch.Elapsed > Patience)
                throw new TimeoutException(string.Join("\n", games.Select(game => string.Join(" | ", game.Logged.TakeLast(12)))));
            for (var player = 0; player < games.Length; player++)
            {
                this[player].Advance(1f / 60);
                if (aim is not null) Shoot(games[player], aim);
            }

            // What one tells is on its way.
            Thread.Sleep(1);
        }
    }

    public void Dispose()
    {
        foreach (var game in games) game.Dispose();
    }

    private static Vector3? AimAtTarget(float besideMeters)
        => TargetBody.ins is { } target ? target.Transform.Position + new Vector3(besideMeters, 0, 0) : null;

    private static void Shoot(GameStage game, Func<Vector3?> aim)
    {
        if (ArmBow.ins is not { banLogic: false, banShoot: false } bow || !bow.IsCanShoot()) return;
        if (aim() is not { } place) return;
        BowCamera.ins?.Transform.LookAt(place);
        game.Advance(0.2f); // a hand that lets go takes a little of the way back
        bow.ADS_fire(bAddCount: true);
    }
}
