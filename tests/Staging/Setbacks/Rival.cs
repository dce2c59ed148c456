using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Online;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Staging.Online;

namespace Fletchwise.Staging.Setbacks;

/// <summary>Somebody who wants to play a match online, and does what whoever sees his screen would do.</summary>
internal sealed class Rival : IDisposable
{
    private const double PauseSeconds = 0.4, ReadingSeconds = 1;

    // Longer than a server waits for somebody who doesn't come; and the game may be faster than the world outside.
    private const double PatienceSeconds = 90;
    private const long PatienceMilliseconds = 70_000;

    private readonly string data;
    private readonly string[] wayToMatch;
    private readonly float errorMeters;
    private object? seen; // null: nothing yet
    private double restsUntil, lastChange;
    private long lastChangeOutside;
    private int life, step;
    private bool isTold; // that the match can't go on, or his game has died

    /// <param name="wayToMatch">the buttons that lead there, from the home screen on; none: he waits to be invited</param>
    /// <param name="errorMeters">how far from the middle he shoots</param>
    public Rival(int serverPort, string data, string[] wayToMatch, float errorMeters)
    {
        (this.data, this.wayToMatch, this.errorMeters, Cable) = (data, wayToMatch, errorMeters, new(serverPort));
        Game = Start();
    }

    public Cable Cable { get; }

    public GameStage Game { get; private set; }

    /// <summary>What he saw at the end of the match; null: he wants one</summary>
    public string? Result { get; set; } = "";

    /// <summary>The match could not go on, and he may look for another one.</summary>
    public bool IsLeftAlone => isTold && Result is null && Game.SceneName == "Home";

    /// <summary>Where he had enough of waiting.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>How many have begun for him.</summary>
    public int Matches { get; private set; }

    public bool IsDone => Result is not null && IsHome;

    private bool IsHome => Game.SceneName == "Home" && Game.Stage.Find<PKMatchingView>() is null;

    private string Folder => Path.Combine(data, $"{life}");

    public void WantMatch() => (Result, isTold) = (null, false);

    /// <summary>The process ends: nobody hears of it, and what was not written is gone.</summary>
    public void Die()
    {
        Cable.IsCut = true;
        var before = Folder;
        life++;
        Wreck.Keep(before, Folder);
        Game.Dispose();
        Cable.IsCut = false;
        Game = Start();
        isTold = true;
    }

    /// <summary>One frame; in it he does one thing at most.</summary>
    public void Live(float seconds)
    {
        Game.Stage.Enter();
        Game.Stage.Scenes.AwaitPreparation();
        Game.Stage.Step(seconds);
        Shorten();
        var now = Game.Stage.Clock.RealSeconds;
        Look(now);
        if (now < restsUntil) return;

        restsUntil = now + PauseSeconds;
        if (Result is null && Game.Stage.Find<GameSettleView>() is not null)
        {
            Result = ReadResult();
            restsUntil = now + ReadingSeconds;
        }
        else if (Shoot() || Press("BtnYes") || Press("common_back") || Press("Btn3")
            || (Result is null ? IsHome && GoOn() : Press("WaysOn/Back")))
        {
            Note(now);
        }
        else if (now - lastChange > PatienceSeconds && Environment.TickCount64 - lastChangeOutside > PatienceMilliseconds
            && !IsHome)
        {
            Complaints.Add(Press("WaysOn/Back") || Press("Button0")
                ? $"has waited in vain in {Game.SceneName}"
                : $"can't get out of {Game.SceneName}");
            Note(now);
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        Cable.Dispose();
    }

    /// <summary>One arrow of each decides, or the next two animals.</summary>
    private static void Shorten()
    {
        if (GameMgr.ins?.gameMode is PKGameMode_OnlinePK { gameLogic: { nextPlayerExcuteID: 1 } match } mode
            && mode.IsMyPlayerInited())
            (match.totalScores, match.appearPlayerIndexes) = ([4, 4], [1]);
        if (GameMgr.ins?.gameMode is ChallengeGameMode { animalCount: > 2 } hunt && GlobalData.playerIndexInRoom == 0)
            hunt.animalCount = 2;
    }

    private GameStage Start()
    {
        var game = new GameStage(new GameStart { Server = $"http://{Cable.Address}", Scene = "Home", Language = 1 }, Folder);
        game.Stage.Enter();
        game.Controller.PullLink(); // a hand aims
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        return game;
    }

    private void Look(double now)
    {
        isTold |= Game.Stage.Find("BackgroundTip") is not null;
        object shown = GameMgr.ins ?? (object?)PKMatchingView.ins ?? Game.SceneName;
        if (Equals(shown, seen)) return;

        seen = shown;
        Note(now);
        if (GameMgr.ins is not null) Matches++;
    }

    private void Note(double now) => (lastChange, lastChangeOutside) = (now, Environment.TickCount64);

    private bool Press(string name)
    {
        if (Game.Stage.Find(name) is not { IsActive: true } place) return false;
        if (place.Get<Button>() is not { IsUsable: true } button) return false;
        button.Invoke();
        return true;
    }

    /// <summary>On the way to a match; he begins anew where it leads nowhere.</summary>
    private bool GoOn()
    {
        if (wayToMatch.Length == 0 || UserPlayer.ins is not { loginAuthed: true }) return false;
        var isThere = Press(wayToMatch[step]);
        step = (step + 1) % wayToMatch.Length;
        return isThere;
    }

    private bool Shoot()
    {
        if (ArmBow.ins is not { banLogic: false, banShoot: false } bow || !bow.IsCanShoot()) return false;
        if (Aim() is not { } place) return false;
        BowCamera.ins?.Transform.LookAt(place);
        Game.Advance(0.2f); // a hand that lets go takes a little of the way back
        bow.ADS_fire(bAddCount: true);
        return true;
    }

    /// <summary>At the target, or at the head of the nearest that lives.</summary>
    private Vector3? Aim() => TargetBody.ins is { } target
        ? target.Transform.Position + Vector3.UnitX * errorMeters
        : Game.Stage.FindAll<TargetAnimal>().Where(static animal => !animal.IsDead)
            .MinBy(static animal => animal.GetPointerHunterToMe().Length())?.targetAnimalParts[0].Transform.Position;

    private string ReadResult()
    {
        var me = GlobalData.playerIndexInRoom;
        return Sees($"Win{me + 1}") ? "won" : Sees($"Win{2 - me}") ? "lost" : Sees("Draw1") ? "draw" : "nobody won";

        bool Sees(string sign) => Game.Stage.Find(sign) is not null;
    }
}
