using System.Text.Json;
using System.Text.Json.Nodes;
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Time;
using Fletchwise.Game;
using Lu.Serialization;

namespace Fletchwise.Staging;

/// <summary>Does to the game what the world does to programs, as one seed will have it, and tells what went wrong.</summary>
public sealed class Attacker
{
    private const float BestScore = 96;
    private const float MostDegreesOff = 1;

    // A picture of a few bytes that says it is 65535 pixels wide and high.
    private static readonly byte[] bomb = Convert.FromHexString(
        "474946383961" + "FFFFFFFF" + "800000" + "000000FFFFFF" + "2C00000000FFFFFFFF00" + "02024401003B");

    private static readonly float[] jumps = [0, 1e-6f, 0.4f, 5, 90, 9 * 3600, 40 * 86400];

    private static readonly string[] said =
    [
        """{"uuid":"LAST","type":2,"func":"","args":[[{"friendID":7,"nickname":"Mika","online":true,"offlineTime":0}]]}""",
        """{"uuid":"","type":1,"func":"onAnyMessage","args":["弓"]}""",
        """{"uuid":"","type":1,"func":"onRequestAddFriend","args":[]}""",
        """{"uuid":"","type":1,"func":"UserComp.onResumeCalibrateRecord","args":["{}"]}""",
        """
        {"uuid":"","type":1,"func":"PKComp.onGamePKMatchSuccess",
        "args":[[{"playerID":1,"avatarID":1},{"playerID":2,"avatarID":2,"nickname":"b"}],0,"room","ws://127.0.0.1:9/"]}
        """,
        """{"uuid":"","type":1,"func":"PKComp.onInviteFriendGamePK","args":[{"playerID":1,"avatarID":-1},9,"room"]}""",
        """{"uuid":"","type":1,"func":"PKComp.onRejectPKInvite","args":["view"]}""",
    ];

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    private readonly Dice dice;
    private readonly Vandal vandal;
    private readonly List<string> faults = [];

    public Attacker(int seed) => (dice, vandal) = (new Dice(seed), new Vandal(new Dice(seed)));

    /// <summary>What was lost, and what escaped that should have been caught.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>What it does now: for whoever waits for its end in vain.</summary>
    public string Deed { get; private set; } = "";

    /// <summary>
    /// One stored value gives way to a nasty one, or some bytes of the file: the game starts all the same, and the rest stays.
    /// </summary>
    public void BreakStore(int times)
    {
        var folder = Directory.CreateTempSubdirectory("attack-").FullName;
        var file = Path.Combine(folder, "store.json");
        try
        {
            Try("A first game", () => Visit(folder, static () =>
            {
                LoginMgr.myUserInfo.timeLimitGameScores["30"] = BestScore;
                LoginMgr.myUserInfo.Save();
            }));
            var sound = File.ReadAllBytes(file);
            for (; times > 0; times--)
            {
                var damaged = vandal.Damage(sound);
                var deed = Convert.ToBase64String(damaged);
                var mayCostScores = true;
                if (dice.Whole(0, 4) > 0) (damaged, deed, mayCostScores) = Replace(sound);
                File.WriteAllBytes(file, damaged);
                Try($"The store with {deed}", () => Visit(folder, () =>
                {
                    var best = LoginMgr.myUserInfo.timeLimitGameScores.GetValueOrDefault("30");
                    if (best != BestScore && !mayCostScores) Tell($"The best score is lost, and {best} is left of it");
                }));
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>The calibration of a controller, as a server or a disk may bring it: it is of use, or refused once.</summary>
    public void BreakRecords(int records)
    {
        using var game = new GameStage(bluetooth: new VirtualBluetooth());
        var aim = game.Find<AimHandler>();
        var controller = new VirtualController();
        for (; records > 0; records--)
        {
            var (record, deed) = vandal.DamageRecord(controller.CalibrationRecord);
            var known = game.Errors.Count();
            Try($"The calibration with {deed}", () =>
            {
                if (!aim.ResumeCalibrateRecord(record)) known++;
                for (var frame = new byte[27]; frame[4] < 200; frame[4] += 10) aim.OnDataReceived(frame);
                if (game.Errors.Skip(known).FirstOrDefault() is { } error) Tell(error);
            });
        }
    }

    /// <summary>Between its frames a radio brings nonsense and lies: soon after them the aim is with the hand again.</summary>
    public void BreakFrames(float seconds)
    {
        var controller = new VirtualController();
        var radio = new NoisyRadio(new VirtualBluetooth(controller), dice.Whole(0, int.MaxValue)) { Lies = true };
        using var game = new GameStage(bluetooth: radio);
        game.Stage.Scenes.Add("Quiet", static () => { });
        game.Load("Quiet");
        MouseArcher.Equip(game.Stage, controller);
        Try("A lying radio", () =>
        {
            for (; seconds > 0; seconds--)
            {
                controller.AimAt(dice.Real(-20, 20), dice.Real(-10, 10));
                game.Advance(1);
            }

            radio.Lies = false;
            game.Advance(2);
            var off = game.Find<AimHandler>().newRotation.AngleTo(controller.Pose);
            if (off > MostDegreesOff) Tell($"The aim is off by {off} degrees");
            foreach (var error in game.Errors) Tell(error);
        });
    }

    public void BreakPictures(int pictures)
    {
        var sound = new Texture(dice.Whole(1, 200), dice.Whole(1, 200)).ToPng();
        for (; pictures > 0; pictures--)
        {
            var file = vandal.Damage(dice.Whole(0, 2) == 0 ? sound : bomb);
            Try($"The picture {Convert.ToBase64String(file)}", () => Texture.Decode(file, mostPixels: 512));
        }

        Try("A bomb", () => Tell(Texture.Decode(bomb) is null ? null : "It was unfolded"));
    }

    /// <summary>What a peer says in bytes is read, or refused with a reason.</summary>
    public void BreakBytes(int messages)
    {
        var values = new Dictionary<string, List<int>> { ["弓"] = [1, 2, 3], ["arrow"] = [], [""] = [int.MaxValue] };
        var stream = new MemoryStream();
        Binary.Serializer[values.GetType()].Serialize(values, stream);
        for (; messages > 0; messages--)
        {
            var message = vandal.Damage(stream.ToArray());
            Try($"The bytes {Convert.ToHexString(message)}", () =>
            {
                try { Binary.Serializer[values.GetType()].Deserialize(new MemoryStream(message)); }
                catch (Exception refused) when (refused is InvalidDataException or EndOfStreamException or ArgumentException)
                {
                }
            });
        }
    }

    /// <summary>A server says what no server should: the game plays on.</summary>
    public void BreakMessages(int messages)
    {
        using var game = new GameStage(new GameStart());
        game.Advance(5);
        var server = new HeardCalls();
        for (; messages > 0; messages--)
        {
            var (text, deed) = vandal.DamageRecord(dice.Pick(said));
            Try($"The message {text}, with {deed}", () =>
            {
                var known = game.Errors.Count();
                FriendComp.Instance.getMyFriends(static friends => friends.ForEach(static friend => _ = friend.nickname.Length));
                server.Say(text.Replace("LAST", server.Texts[^1].Split('"')[3]));
                game.Advance(0.1f);
                if (game.Errors.Skip(known).FirstOrDefault(static error => !IsTold(error)) is { } error) Tell(error);
            });
        }

        if (game.SceneName != "Home") Tell($"It ends in '{game.SceneName}'");
    }

    /// <summary>The machine sleeps, and is set to another time: afterwards an arrow still flies, and a way leads home.</summary>
    public void JumpClock(int times)
    {
        var wall = 1_750_000_000_000;
        using var game = new GameStage(clock: new Clock(() => wall));
        game.Advance(5);
        Try("A clock that jumps", () =>
        {
            game.Load("Game", dice.Whole(0, 3));
            for (; times > 0; times--)
            {
                var seconds = dice.Pick(jumps);
                wall += (long)((dice.Whole(0, 3) - 1) * (double)seconds * 1000);
                game.Stage.Step(seconds);
                game.Advance(dice.Real(0, 2));
                game.Controller.Shoot();
            }

            var monkey = new Monkey(game, seed: 1);
            monkey.PlayOn();
            monkey.GoHome();
            foreach (var fault in monkey.Faults) Tell(fault);
            foreach (var error in game.Errors) Tell(error);
        });
    }

    private (byte[] Store, string Deed, bool MayCostScores) Replace(byte[] store)
    {
        var values = JsonNode.Parse(store)?.AsObject() ?? [];
        var (key, value) = dice.Pick(values.ToArray());
        var isPart = value?.GetValueKind() == JsonValueKind.String && (string?)value is ['{' or '[', ..] && dice.Whole(0, 4) > 0;
        var (text, deed) = isPart ? vandal.DamageRecord((string?)value ?? "") : (vandal.Value(), "another value");
        values[key] = isPart ? text : JsonNode.Parse(text);
        return (JsonSerializer.SerializeToUtf8Bytes(values, Indented), $"{key}: {deed} {(isPart ? "" : text)}",
            key.StartsWith("UserInfo_", StringComparison.Ordinal) && (!isPart || deed.Contains("Scores")));
    }

    /// <summary>From the logo to a first arrow.</summary>
    private void Visit(string folder, Action look)
    {
        using var game = new GameStage(dataFolder: folder);
        game.Advance(5);
        if (game.SceneName != "Home") Tell($"It ends in '{game.SceneName}'");
        look();
        game.Load("Game", dice.Whole(0, 3)).Advance(2);
        game.Controller.Shoot();
        game.Advance(2);
        foreach (var error in game.Errors)
            if (!IsTold(error)) Tell(error);
    }

    /// <summary>That something was damaged has to be said.</summary>
    private static bool IsTold(string error)
        => error.Contains(" is damaged") || error.StartsWith("The calibration record can't be read", StringComparison.Ordinal);

    private void Try(string deed, Action action)
    {
        Deed = deed;
        try { action(); }
        catch (Exception escaped) { Tell(escaped.ToString()); }
    }

    private void Tell(string? fault)
    {
        if (fault is not null) faults.Add($"{Deed}\n  {fault}");
    }
}
