using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Settings;

/// <summary>What the player chose on this machine. Whoever changes a field saves at once.</summary>
public sealed class UserSettings
{
    private const string StoreKey = "UserSettings";
    private const string SpecialVersionKey = "sv1_UserSettings_2";
    private const float UsualArrowGrams = 20, MostArrowGrams = 200;

    private static readonly Slot<UserSettings> Loaded = new(Load);

    public bool openBGM = true;
    public bool openEffect = true;
    public bool openCrossHair = true;

    /// <summary>0 easy, 1 normal, 2 hard.</summary>
    public int shootLevel;

    /// <summary>In grams, as the player set it.</summary>
    public float actualArrowWeight = UsualArrowGrams;

    public BowRotateConvert bowRotateConvert = new();

    /// <summary>The picture stands still and the crosshair moves.</summary>
    public bool bowCameraFixed = true;

    /// <summary>Games for one have no clock.</summary>
    public bool trainMode;

    /// <summary>Seconds that the countdown gives the player to aim at the centre.</summary>
    public float calibrationTime = 5;

    /// <summary>Beside a real bow; see <see cref="BowOnScreen"/>.</summary>
    public bool openBowAndArrow;

    /// <summary>The model that the controller last said it is.</summary>
    public string selectDevicesName = "";

    public bool deviceCalibrateGuideFinish;

    /// <summary>The game types whose rules the player has been shown.</summary>
    public HashSet<int> gameRuleGuideFinish = [];

    public static UserSettings ins => Loaded.Value;

    /// <summary>To reckon with: an arrow always weighs something, and never as much as a stone.</summary>
    public float ArrowGrams => Within(1, actualArrowWeight, MostArrowGrams, UsualArrowGrams);

    public void Save() => Stage.Current.Store.SetRecord(StoreKey, this);

    private static UserSettings Load()
    {
        var store = Stage.Current.Store;
        var settings = store.Record<UserSettings>(StoreKey) ?? new UserSettings();
        settings.Heal();
        if (CommonConfig.SpecialVersion1 && store.Whole(SpecialVersionKey) == 0)
        {
            store.Set(SpecialVersionKey, 1);
            settings.bowRotateConvert.screenSize = 60;
            settings.bowRotateConvert.screenDistance = 1.5f;
            settings.Save();
        }

        return settings;
    }

    private static float Within(float least, float value, float most, float usual)
        => value >= least && value <= most ? value : usual;

    /// <summary>Files get damaged: no game shall wait for an hour, or for a time that is no number.</summary>
    private void Heal()
    {
        calibrationTime = Within(3, calibrationTime, 20, 5);
        shootLevel = shootLevel is >= 0 and <= 2 ? shootLevel : 0;
        bowRotateConvert.screenSize = Within(1, bowRotateConvert.screenSize, 120, 60);
    }
}
