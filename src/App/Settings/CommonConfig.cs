using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Settings;

/// <summary>What kind of build this is, and the addresses that signing in fills in.</summary>
public static class CommonConfig
{
    private const string DomesticIdentifier = "com.qtrvalp.Fletchwise.mi";
    private const string DomesticOperatorIdentifier = "com.qtrvalp.Fletchwise.miBClient";
    private const string ServerPath = "/ArclumeBusinessServer";

    public const int ringsPrecision = 1;
    public const int arrowSpeedPrecision = 1;
    public const string startLanguageKey = "English";

    public static readonly IReadOnlyDictionary<string, int> areaKey = new Dictionary<string, int>
    {
        ["English"] = 1, ["Japanese"] = 2,
    };

    private static readonly Slot<Run> run = new(static () => new Run());

    /// <summary>In grams, of the formula that turns a shot into a speed.</summary>
    public static ref float arrowWeight => ref run.Value.ArrowWeight;

    /// <summary>0 and 3 use one set of Bluetooth identifiers, the others another.</summary>
    public static ref int devicePlan => ref run.Value.DevicePlan;

    public static ref ServerType serverType => ref run.Value.ServerType;

    public static ref string businessServerWsURL => ref run.Value.BusinessServer;

    public static ref string gamePKServerWsURL => ref run.Value.RoomServer;

    /// <summary>No login, the player's record on this machine, no server. Chosen at the start of a run.</summary>
    public static ref bool StandaloneMode => ref run.Value.IsStandalone;

    /// <summary>Of this run, as "https://attic:11432"; null: there is none, and the player is never signed in</summary>
    public static ref string? Server => ref run.Value.Server;

    /// <summary>How the addresses of a store for players' pictures end, as ".pictures.example"; empty: there is none.</summary>
    public static ref string PictureStore => ref run.Value.PictureStore;

    /// <summary>Names the edition, as the platform knows it.</summary>
    public static ref string ApplicationIdentifier => ref run.Value.Identifier;

    public static OperatingPlatform OP => OperatingPlatform.C;

    /// <summary>The player's bag of props stays on this machine.</summary>
    public static bool SpecialVersion1 => true;

    /// <summary>Nothing on the screen is for developers.</summary>
    public static ref bool ReleaseVersion2 => ref run.Value.IsRelease;

    /// <summary>Games need a controller; without it a hand on the screen aims too.</summary>
    public static bool isReleaseVersion => false;

    /// <summary>Hides what a store's reviewers must not see yet.</summary>
    public static bool needToExamine => false;

    /// <summary>Guns have to prove who they are, with a key that the settings hold.</summary>
    public static ref bool EnableDecryption => ref run.Value.HasDecryption;

    public static float calibrationTimeArchery => 10;
    public static float calibrationTimeGun => 10;
    public static bool bUseCMD => false;
    public static bool bInfraredApp => false;
    public static bool bHideInfraredDemoBtnSee => ReleaseVersion2;
    public static bool bDisableBluetooth => false;
    public static bool bInfraredURL => true;
    public static bool bDisplayTwoPlayerGames => true;
    public static bool banLanguageChangeSwitch => false;
    public static bool banBindRelateAccount => false;

    public static bool StandaloneModeOrPlatformB => StandaloneMode && OP == OperatingPlatform.B;

    /// <summary>0 at home, 1 everywhere else.</summary>
    public static int AppArea
        => ApplicationIdentifier == (StandaloneModeOrPlatformB ? DomesticOperatorIdentifier : DomesticIdentifier) ? 0 : 1;

    public static int serverIndex => AppArea;

    /// <summary>The language that a new installation starts in.</summary>
    public static int AppLanguage => AppArea == 0 ? 0 : GetLanguageByKey(startLanguageKey);

    public static string gateServerURL => (Server ?? serverType switch
    {
        ServerType.Produce => AppArea == 0 ? "https://gate-cn.fletchwise.example" : "https://gate.fletchwise.example",
        ServerType.Test => "http://gate-test.fletchwise.example:11432",
        _ => "http://localhost:11432",
    }) + ServerPath;

    /// <summary>That it has made for itself; null: it has none, or is not known yet</summary>
    public static ref string? ServerCertificate => ref run.Value.ServerCertificate;

    /// <summary>For values that mean nothing to another server, as the number of a player.</summary>
    public static string KeyAtServer(string key) => KeyAt(key, ServerCertificate);

    /// <summary>For what is known of an address, whichever server is there.</summary>
    public static string KeyAtAddress(string key) => KeyAt(key, certificate: null);

    public static int GetLanguageByKey(string key) => areaKey.GetValueOrDefault(key, areaKey["English"]);

    private static string KeyAt(string key, string? certificate)
        => Server is null || new Uri(Server) is { IsLoopback: true } ? key : $"{key}@{certificate ?? new Uri(Server).Authority}";

    private sealed class Run
    {
        public float ArrowWeight = 75;
        public int DevicePlan = 3;
        public ServerType ServerType = ServerType.Produce;
        public string BusinessServer = "", RoomServer = "", PictureStore = "", Identifier = "com.qtrvalp.Fletchwise";
        public string? Server, ServerCertificate;
        public bool IsRelease = true, IsStandalone, HasDecryption;
    }
}
