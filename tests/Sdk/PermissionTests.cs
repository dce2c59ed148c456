/*
 * Checks which Android permissions the SDK asks for, how it reports the answers, and that its
 * logger keeps quiet by default. The nested Phone stands in for the system: a test fills Granted
 * or Refused, runs a request, and reads Asked afterwards. Answers arrive inside the request call,
 * so the counters can be checked at once.
 */
using ArclumeSDK.Logging;
using ArclumeSDK.Permissions;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Sdk.Tests;

public sealed class PermissionTests
{
    private const string Coarse = "android.permission.ACCESS_COARSE_LOCATION";
    private const string Fine = "android.permission.ACCESS_FINE_LOCATION";

    private readonly Phone phone = new();
    private readonly List<string> refusals = [];
    private int grants;

    /// <summary>
    /// Builds a new helper for each call, so whatever carries over from one request to the next is
    /// held by the phone.
    /// </summary>
    private bool Ask() => new BluetoothHelperAndroid(phone, new Log()).RequestBluetoothPermissions(() => grants++, refusals.Add);

    [Theory]
    [InlineData(0)]
    [InlineData(22)]
    public void OldAndOtherSystemsAskForNothing(int apiLevel)
    {
        phone.ApiLevel = apiLevel;
        Assert.False(Ask());
        Assert.Equal(0, grants);
    }

    [Fact]
    public void OnlyMissingPermissionsAreAskedFor()
    {
        // The default API level is 31, where five permissions count; with the two for location
        // granted, three are left to ask for.
        phone.Granted.UnionWith([Coarse, Fine]);
        Assert.True(Ask());
        Assert.Equal(
            ["BLUETOOTH_SCAN", "BLUETOOTH_ADVERTISE", "BLUETOOTH_CONNECT"], phone.Asked.Select(name => name.Split('.')[^1]));
        // Three permissions were granted, yet the callback for the whole request ran once.
        Assert.Equal(1, grants);
        Assert.False(Ask());
    }

    [Fact]
    public void TheFirstRefusalEndsTheRequest()
    {
        // Both location permissions go out in one request and both are denied, but the second
        // denial is not reported, and the Bluetooth permissions are never asked for.
        phone.Refused.UnionWith([Coarse, Fine]);
        Assert.True(Ask());
        Assert.Equal([Coarse], refusals);
        Assert.Equal([Coarse, Fine], phone.Asked);
        Assert.Equal(0, grants);
    }

    [Fact]
    public void AGrantedPermissionIsNotAskedForAgain()
    {
        phone.Refused.Add(Coarse);
        var manager = new PermissionManager(phone, new Log());
        // The second Fine is answered from what the phone has granted already: two grants, but one
        // question.
        foreach (var permission in new[] { Fine, Fine, Coarse })
            manager.Request(permission, onGranted: () => grants++, onDenied: () => refusals.Add(permission));

        Assert.Equal([Fine, Coarse], phone.Asked);
        Assert.Equal([Coarse], refusals);
        Assert.Equal(2, grants);
    }

    [Fact]
    public void TheSdksLogIsSilentUntilSwitchedOn()
    {
        var log = new Log();
        var lines = new List<LogLine>();
        log.WrittenAtOnce += lines.Add;
        var logger = new ArclumeLogger(log);

        logger.LogError(phone, "unheard");
        logger.isDebug = true;
        logger.LogWarning(phone, "heard");

        // The prefix in brackets is the type name of the sender passed in, here the phone.
        Assert.Equal([new LogLine(LogLevel.Warning, "[Phone] heard", null)], lines);
    }

    private sealed class Phone : IPermissionSystem
    {
        public int ApiLevel { get; set; } = 31;
        public HashSet<string> Granted { get; } = [];
        public HashSet<string> Refused { get; } = [];
        public List<string> Asked { get; } = [];

        public bool IsGranted(string permission) => Granted.Contains(permission);

        public void Request(IReadOnlyList<string> permissions, Action<string, PermissionAnswer> answered)
        {
            Asked.AddRange(permissions);
            foreach (var permission in permissions)
            {
                var answer = Refused.Contains(permission) ? PermissionAnswer.Denied : PermissionAnswer.Granted;
                // Recorded before the answer is given, so a callback that asks IsGranted sees the
                // new state.
                if (answer == PermissionAnswer.Granted) Granted.Add(permission);
                answered(permission, answer);
            }
        }
    }
}
