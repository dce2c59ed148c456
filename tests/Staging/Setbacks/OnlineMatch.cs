using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Staging.Online;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// Two players search for each other, play to the end, see the result and go home, and then do so once more. The first time, a
/// part of what goes between one of them and the server is lost: the first one of its kind.
/// </summary>
/// <param name="game">one of <see cref="Games"/></param>
public sealed class OnlineMatch(string game, LineTrouble how)
{
    private const float FrameSeconds = 1f / 30;
    private const string Told = "was told";

    private static readonly Dictionary<string, string[]> ways = new()
    {
        ["target"] = ["home_online", "Target", "BtnMatch"],
        ["friend"] = ["home_online", "Target", "pk-match_friend", "BtnFriend", "BtnPK", "BtnMatch"],
        ["rabbits"] = ["home_online", "Challenge", "Item", "BtnMatch"],
        ["wolves"] = ["home_online", "Challenge", "Item1", "BtnMatch"],
        ["pheasants"] = ["home_online", "Challenge", "Item2", "BtnMatch"],
    };

    private readonly List<(int Player, string Name)> parts = []; // of the match in which none is lost, as they came

    public static string[] Games => [.. ways.Keys];

    /// <summary>What it is about, and on whose line: "Bob > pkComp.randomMatch".</summary>
    public string NameOf(int part) => $"{(parts[part].Player == 0 ? "Ann" : "Bob")} {parts[part].Name}";

    /// <param name="part">the number of the one that is lost; null: none is, as has to be tried first</param>
    /// <returns>who was left waiting, and what doesn't fit together; null: there were not so many parts</returns>
    public string? Play(int? part)
    {
        if (part >= parts.Count) return null;

        var data = Directory.CreateTempSubdirectory("match-").FullName;
        var club = new Club();
        Rival[] rivals =
        [
            new(club.Port, Path.Combine(data, "ann"), ways[game], errorMeters: 0.1f),
            new(club.Port, Path.Combine(data, "bob"), game == "friend" ? [] : ways[game], errorMeters: 0.5f),
        ];
        try { return Play(club, rivals, part is { } number ? parts[number] : null); }
        finally
        {
            foreach (var rival in rivals) rival.Dispose();
            club.DisposeAsync().AsTask().GetAwaiter().GetResult();
            Directory.Delete(data, recursive: true);
        }
    }

    private string Play(Club club, Rival[] rivals, (int Player, string Name)? lost)
    {
        var (ann, bob) = (rivals[0], rivals[1]);
        PlayUntil(rivals, GameStage.IsSignedIn);
        int[] ids = [.. rivals.Select(IdOf)];
        Now(club.Records.Change($"INSERT INTO friends (player, friend) VALUES ({ids[0]}, {ids[1]}), ({ids[1]}, {ids[0]})"));

        Rival? dying = null;
        var isLost = lost is null;
        for (var player = 0; player < 2; player++)
        {
            var (place, rival, names) = (player, rivals[player], new PartNames());
            rival.Cable.FallsSilent = how == LineTrouble.Silence;
            rival.Cable.Loses = bytes =>
            {
                lock (parts)
                {
                    var met = names.Read(bytes.Span).ConvertAll(name => (place, name));
                    if (lost is null) parts.AddRange(met.Distinct().Except(parts).ToArray());
                    if (isLost || !met.Contains(lost!.Value)) return false;
                    isLost = true;
                    if (how == LineTrouble.Death) dying = rival;
                    return how != LineTrouble.Death;
                }
            };
        }

        var results = new List<(string Ann, string Bob)>();
        for (var match = 0; match < 2; match++)
        {
            foreach (var rival in rivals) rival.WantMatch();
            PlayUntil(rivals, () => ann.IsDone && bob.IsDone, () =>
            {
                Interlocked.Exchange(ref dying, null)?.Die();
                // Nobody is left who would play with him.
                if (ann.IsDone && bob.IsLeftAlone) bob.Result = Told;
                if (bob.IsDone && ann.IsLeftAlone) ann.Result = Told;
            });
            results.Add((ann.Result!, bob.Result!));
            PlayUntil(rivals, static () => !Engine.Scenes.Stage.Current.Store.Has(CommonConfig.KeyAtServer("Unsent")));
            foreach (var rival in rivals) rival.Cable.Loses = static _ => false;
        }

        return string.Join('\n',
        [
            .. results.Select(static result
                => result is ("won", "lost") or ("lost", "won") or ("draw", "draw") or (Told, _) or (_, Told)
                    ? "both know"
                    : $"Ann {result.Ann}, Bob {result.Bob}"),
            .. rivals.Zip(["Ann", "Bob"]).SelectMany(static one => one.First.Complaints.Select(words => $"{one.Second} {words}")),
            $"Ann's points: {Points(club, ids[0]) - results.Sum(static result => Worth(result.Ann, result.Bob))} too many",
            $"Bob's points: {Points(club, ids[1]) - results.Sum(static result => Worth(result.Bob, result.Ann))} too many",
            $"Ann's plays: {PlaysMissed(club, ids[0], ann)} missed, Bob's: {PlaysMissed(club, ids[1], bob)}",
            // One more than two where the first one could not go on.
            $"{Math.Max(0, ann.Matches - 3)} matches ended for no reason",
        ]);
    }

    /// <param name="result">of the player</param>
    /// <param name="other">of his opponent, who may have seen what he was only told of</param>
    private static int Worth(string result, string other) => (result, other) switch
    {
        ("won", _) or (Told, "lost") => 3,
        ("draw", _) or (Told, "draw") => 1,
        _ => 0,
    };

    private static void PlayUntil(Rival[] rivals, Func<bool> until, Action? between = null)
        => Outside.Await(() => Array.TrueForAll(rivals, rival =>
        {
            rival.Game.Stage.Enter();
            return until();
        }), _ =>
        {
            foreach (var rival in rivals) rival.Live(FrameSeconds);
            between?.Invoke();
        }, () => string.Join('\n', rivals.Select(static rival => rival.Game.LastWords)));

    private static int IdOf(Rival rival)
    {
        rival.Game.Stage.Enter();
        return LoginMgr.myUserInfo.id;
    }

    private static int Points(Club club, int player) => Now(club.Records.Read(
        $"SELECT score FROM scores WHERE season = '' AND player = {player}", static row => row.GetInt32(0))).Sum();

    /// <summary>Whoever dies as he begins has played for no time, and has written nothing down.</summary>
    private int PlaysMissed(Club club, int player, Rival rival)
    {
        var kept = Now(club.Records.Read($"SELECT game FROM plays WHERE player = {player}", static row => row.GetInt32(0))).Count;
        return how == LineTrouble.Death && kept == rival.Matches - 1 ? 0 : rival.Matches - kept;
    }

    private static T Now<T>(Task<T> work) => work.GetAwaiter().GetResult();
}
