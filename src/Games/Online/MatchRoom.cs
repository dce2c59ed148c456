using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Online;

/// <summary>Where two machines meet for a match. What the other one says is heard only if it makes sense.</summary>
internal sealed class MatchRoom
{
    /// <summary>Nobody's place.</summary>
    public const int NotReady = -111;

    /// <summary>So often each machine tells the other one how things stand.</summary>
    public const float UploadSeconds = 0.033f;

    // Thirty arrows, told at length.
    private const int LongestText = 32_768;

    private const int MostComplaints = 16;

    // Longer than it takes to build a scene, or to call the next player; and than a line stutters.
    private const double PatienceSeconds = 3;

    private const float SecondsBetweenLooks = 0.2f;

    private readonly SocketPlayer socketPlayer = SocketPlayer.NewInstance();
    private readonly HashSet<string> distrusted = [];
    private GameObject? waiting; // null: nobody was waited for yet
    private double silentSince; // in real seconds: heard him last, or didn't need him

    public MatchRoom()
    {
        socketPlayer.onRoomReadyComplete = BeReady;
        socketPlayer.onReceivePKGameData = Hear;
        silentSince = socketPlayer.Clock.RealSeconds;
        socketPlayer.Start(Watch());
        // Nobody has it before the first player is called.
        ArmBow.ins?.Hide();
    }

    /// <summary>Both are here.</summary>
    public required Action Ready { get; init; }

    /// <summary>Takes a key and what belongs to it. False: that can't be.</summary>
    public required Func<string, string, bool> Heard { get; init; }

    /// <summary>This player has something to do, whether the other machine says a word or not.</summary>
    public required Func<bool> CanGoOn { get; init; }

    public int myPlayerIndex { get; private set; } = NotReady;

    public void Tell(string key, object data) => socketPlayer.UploadPKGameData(key, data);

    private void BeReady()
    {
        if (myPlayerIndex != NotReady) return;
        myPlayerIndex = GlobalData.playerIndexInRoom;
        silentSince = socketPlayer.Clock.RealSeconds;
        Ready();
    }

    /// <summary>Tells why nothing moves, until the match is over or the player has left it.</summary>
    private IEnumerator<Wait> Watch()
    {
        while (GameMgr.ins is { gameOver: false })
        {
            yield return Wait.RealSeconds(SecondsBetweenLooks);
            if (CanGoOn()) silentSince = socketPlayer.Clock.RealSeconds;
            if (socketPlayer.Clock.RealSeconds - silentSince < PatienceSeconds) waiting.Alive()?.Destroy();
            else if (!waiting.Exists()) waiting = Sheets.Make(
                "Waiting", MatchPlayers.Await(1 - GlobalData.playerIndexInRoom), Theme.Night, ViewOrder.Turn);
        }

        waiting.Alive()?.Destroy();
    }

    private void Hear(string key, string data)
    {
        silentSince = socketPlayer.Clock.RealSeconds;
        if (data.Length <= LongestText && Heard(key, data)) return;
        // Thirty come each second.
        if (distrusted.Count < MostComplaints && distrusted.Add(key))
            socketPlayer.Log.Warning($"The other player's '{key}' makes no sense and is left out");
    }
}
