using System.Net;
using System.Net.Sockets;
using Fletchwise.Staging.Online;

namespace Fletchwise.Bench.Siege;

/// <summary>Everywhere a stranger can come in, and the worst that he does there.</summary>
internal static class Doors
{
    private const string Household = "127.1.0.1";
    private const string Sessions = "/business", Rooms = "/room";
    private const string Form = "username=stranger&password=a+long+secret&email=stranger%40example.org&phone=5550100&code=1234"
        + "&token=1001%26guess&timestamp=1&sign=guess&language=1&taskId=1&score=1";
    private static readonly TimeSpan AfterRefusal = TimeSpan.FromMilliseconds(200);
    private static readonly string LongText = new('x', 120_000), Record = new('x', 80_000);

    private static readonly string[] pages =
    [
        "GET /nowhere", "GET /api/createCaptcha?code=1234", "GET /app/getUserAgreement", "GET /app/en/privacy-policy",
        "GET /avatars/1001-1.png", "POST /gameLogin/register", "POST /gameLogin/register2", "POST /gameLogin/completeUserInfo",
        "POST /gameLogin/listUsernamesByPhone", "POST /gameLogin/listUsernamesByEmail", "POST /gameLogin/resetPassword",
        "POST /gameLogin/loginNormal", "POST /gameLogin/loginByPhone", "POST /gameLogin/loginByToken",
        "POST /gameLogin/getUserInfo", "POST /gameLogin/loginByWX", "POST /gameLogin/loginAppIDByWX",
        "POST /gameLogin/loginByApple", "POST /gameLogin/deleteUserByApple", "POST /gameUser/savePhone",
        "POST /gameUser/saveEmail", "POST /phoneValidate/sendPhoneValidateCode", "POST /phoneValidate/validatePhone",
        "POST /emailValidate/sendEmailValidateCode", "POST /emailValidate/validateEmail",
        "POST /ArclumeSDK/GetCustomLeaderboard", "POST /ArclumeSDK/UploadCustomLeaderboardScore", "POST /ArclumeSDK/uploadAvatar",
    ];

    private static readonly (string Name, byte[] Bytes)[] frames =
    [
        ("pings", Flood.Frame(0x89)), ("pongs", Flood.Frame(0x8a)), ("closes", Flood.Frame(0x88)), ("unknown", Flood.Frame(0x8f)),
        ("binary", Flood.Frame(0x82, 1)), ("empty", Flood.Text("")), ("oversized", Flood.Text(LongText + LongText)),
        ("fragments",
        [
            .. Flood.Frame(0x01, 1), .. Enumerable.Repeat(Flood.Frame(0x00, 1), 10_000).SelectMany(static part => part),
        ]),
    ];

    private static readonly (string Name, string Text)[] words =
    [
        ("nonsense", "nonsense"), ("a long text", Call("userComp.getUserInfo", $"\"{LongText}\"")),
        ("a deep text", Call("userComp.getUserInfo", new string('[', 60) + new string(']', 60))),
        ("loadTempEntity", """{"uuid":"","type":0,"func":"loadTempEntity","args":[]}"""),
        ("doHeartBeat", """{"uuid":"","type":0,"func":"doHeartBeat","args":[]}"""),
        ("authToken2", """{"uuid":"","type":1,"func":"authToken2","args":["1001&guess","Home"]}"""),
        ("a question", Call("userComp.getUserInfo")),
    ];

    private static readonly (string Name, string Values)[] calls =
    [
        ("userComp.getUserInfo", ""), ("userComp.saveUserInfo", """{"nickname":"Stranger"}"""),
        ("userComp.saveGuideRecord", $"\"{Record}\""), ("userComp.deleteAccount", ""), ("userComp.saveMac", "\"00:11\""),
        ("userComp.saveMacCalibrate", $"0,\"00:11\",\"{Record}\""), ("userComp.saveMac2", "\"00:11\",0"),
        ("userComp.saveCalibrateRecord2", $"0,\"{Record}\",\"00:11\""),
        ("UserGameAnalyseComp.uploadUserGameRecord", "1,1,1"), ("UserGameAnalyseComp.getUserGamePlayTime", ""),
        ("friendComp.getMyFriends", ""), ("friendComp.getFriendRequestList", ""), ("friendComp.getFriendRecommendList", ""),
        ("friendComp.searchPlayersByID", "\"1001\""), ("friendComp.requestAddFriend", "1001"),
        ("friendComp.decideAddFriend", "true,1001"), ("friendComp.deleteMyFriend", "1001"), ("rankComp.getFriendRankList", ""),
        ("rankComp.getRankList", """0,9,"","","" """), ("rankComp.getSeasonRankListByGameType", """0,9,"","","" """),
        ("rankComp.uploadSeasonPKGameRes", "\"guess\",0,0,0,1"), ("rankComp.uploadSeasonSinglePlayerGameRes", "1,1"),
        ("pkComp.randomMatch", "{},9"), ("pkComp.cancelRandomMatch", ""), ("pkComp.inviteFriendGamePK", "{},9,1001,\"\""),
        ("pkComp.inviteOtherTryAgainGamePK", "{},9,1001,\"\""), ("pkComp.acceptFriendGamePK", "{},\"guess\""),
        ("pkComp.acceptOtherTryAgainGamePK", "{},\"guess\""), ("pkComp.rejectPKInvite", "\"guess\""),
    ];

    public static readonly (string Name, Func<int, Task> Besiege)[] All =
    [
        ("nobody", static _ => Task.Delay(Timeout.Infinite)),
        ("lines that say nothing", SayNothing),
        ("greetings over TLS", static port => Flood.Greet(port, Household)),
        ("greetings over TLS, from 250 houses", static port => Task.WhenAll(
            Enumerable.Range(1, 250).Select(house => Flood.Greet(port, $"127.1.1.{house}", lines: 1)))),
        ("passwords of nobody", static port => Guess(port, households: 1, static guess => $"nobody-{guess}")),
        ("passwords of nobody, from 300 houses", static port => Guess(port, households: 300, static guess => $"nobody-{guess}")),
        ("passwords of a player", static port => Guess(port, households: 1, static _ => "owner")),
        .. pages.Select(static page => At(page, [], Flood.Request(page.Replace(" ", $" {Club.GatePath}"), Form))),
        .. from place in new[] { Sessions, Rooms }
           from frame in frames
           select At($"{place}: {frame.Name}", Flood.Upgrade(place), frame.Bytes),
        .. words.Select(static word => At($"a stranger says {word.Name}", Flood.Upgrade(Sessions), Flood.Text(word.Text))),
        .. from call in calls
           let text = Call(call.Name, call.Values)
           select ($"a player says {call.Name}", (Func<int, Task>)(port => Ask(port, text))),
        At("a room without a ticket: nonsense", Flood.Upgrade(Rooms), Flood.Text("nonsense")),
        At("a room without a ticket: guesses", Flood.Upgrade(Rooms), Enter("room-0-9-1001-1002-1-guess")),
        ("a room with a ticket: pings", static port => Play(port, Flood.Frame(0x89))),
        ("a room with a ticket: a few pings on each line", static async port => await Task.WhenAll(
            (await Meet(port)).Chunk(10).Select(some => Flood.Sprinkle(port, Household, some, Flood.Frame(0x89))))),
        ("a room with a ticket: moves", static port => Play(port, Move("0.1"))),
        ("a room with a ticket: long moves", static port => Play(port, Move(LongText))),
    ];

    private static (string, Func<int, Task>) At(string name, byte[] first, byte[] others)
        => (name, port => Flood.Pour(port, Household, first, others));

    private static string Call(string name, string values = "")
        => $$"""{"uuid":"1","type":2,"func":"{{name}}","args":[{{values}}]}""";

    private static byte[] Enter(string ticket) => Flood.Text($$"""{"type":1,"func":"RequestEnterRoom","args":["{{ticket}}"]}""");

    private static byte[] Move(string value)
        => Flood.Text($$"""{"type":1,"func":"UploadPKGameData","args":["bow","{{value}}"]}""");

    private static async Task SayNothing(int port)
    {
        var lines = new List<TcpClient>();
        for (var i = 0; i < 1000; i++)
        {
            lines.Add(new(new IPEndPoint(IPAddress.Parse(Household), 0)));
            await lines[^1].ConnectAsync(IPAddress.Loopback, port);
        }

        await Task.Delay(Timeout.Infinite);
        GC.KeepAlive(lines);
    }

    private static Task Guess(int port, int households, Func<string, string> name)
        => Task.WhenAll(Enumerable.Range(0, 300).Select(async sender =>
        {
            var guesser = new Visitor(port, $"127.1.{sender % households / 250}.{1 + sender % households % 250}");
            for (var i = 0; ; i++)
                if (!await guesser.Try(name($"{sender}-{i}"), "a wrong secret")) await Task.Delay(AfterRefusal);
        }));

    /// <summary>Five players with as many sessions as each may have.</summary>
    private static Task Ask(int port, string call) => Task.WhenAll(Enumerable.Range(0, 5).Select(async number =>
    {
        var (player, name) = (new Visitor(port, Household), $"stranger-{number}");
        await player.Register(name);
        var hello = Flood.Text($$"""{"uuid":"","type":1,"func":"authToken2","args":["{{await player.SignIn(name)}}","Home"]}""");
        await Flood.Pour(port, Household, [.. Flood.Upgrade(Sessions), .. hello], Flood.Text(call), lines: 10);
    }));

    /// <summary>Nobody listens in these matches.</summary>
    private static async Task Play(int port, byte[] move) => await Task.WhenAll((await Meet(port)).Select(
        first => Flood.Pour(port, Household, first, move, lines: 1, isDeaf: true)));

    /// <summary>Ten players come to as many matches as they may in a minute.</summary>
    /// <returns>how each line to a room begins</returns>
    private static async Task<List<byte[]>> Meet(int port)
    {
        var beginnings = new List<byte[]>();
        for (var pair = 0; pair < 5; pair++)
        {
            var sessions = new Line[2];
            for (var seat = 0; seat < 2; seat++)
            {
                var (player, name) = (new Visitor(port, Household), $"stranger-{pair}-{seat}");
                await player.Register(name);
                sessions[seat] = await player.Enter(name);
            }

            for (var match = 0; match < 3; match++)
            {
                foreach (var session in sessions) await session.Ask("pkComp.randomMatch", new { }, 10);
                foreach (var session in sessions)
                {
                    var ticket = (string)(await session.Hear("PKComp.onGamePKMatchSuccess"))[2]!;
                    beginnings.Add([.. Flood.Upgrade(Rooms), .. Enter(ticket)]);
                }
            }
        }

        return beginnings;
    }
}
