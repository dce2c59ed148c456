using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>The player's record and the calibrations of his controllers, at the server and on this machine.</summary>
public sealed class UserComp : Singleton<UserComp>
{
    internal const string AboutUser = "user", AboutGuides = "guides", AboutCalibration = "calibration ";

    private string _lastSaveMac = "";
    private ICalibratedAim? aim; // null: no controller has told its address
    private bool isAnswered = true;

    public UserComp() => Calls = new() { { nameof(onResumeCalibrateRecord), onResumeCalibrateRecord } };

    internal CallTable Calls { get; }

    private static Store Store => Stage.Current.Store;

    public void getUserInfo(Action<UserInfo> cb) => UserPlayer.ins?.call("userComp.getUserInfo", [], cb);

    /// <returns>false: it was not sent yet, and is when the player is signed in</returns>
    public bool saveUserInfo(UserInfo userInfo) => Tell(AboutUser, "userComp.saveUserInfo", userInfo);

    public bool saveGuideRecord(string guides) => Tell(AboutGuides, "userComp.saveGuideRecord", guides);

    public void getUserGamePlayTime(Action<List<GamePlayTime>> callback)
        => UserPlayer.ins?.call("UserGameAnalyseComp.getUserGamePlayTime", [], callback);

    /// <summary>A controller has told its address: its calibration is wanted.</summary>
    /// <param name="controller">takes the calibration: at once what lies here, later what the server knows</param>
    public void saveMac(ICalibratedAim controller)
    {
        if (LoginMgr.myUserInfo.mac is not { Length: > 0 } mac) return;
        (_lastSaveMac, aim) = (mac, controller);
        if (Store.Text(RecordKey(mac)) is { Length: > 0 } record && !aim.ResumeCalibrateRecord(mac, record))
            Store.DropDamaged(RecordKey(mac));
        Ask(aim);
    }

    /// <param name="deviceType">as of <see cref="ICalibratedAim"/>: 0 has no such record</param>
    /// <param name="record">null: it is not calibrated any more</param>
    /// <param name="mac">of the controller</param>
    public void saveCalibrateRecord(int deviceType, string? record, string mac)
    {
        if (deviceType == 0) return;
        Store.Set(RecordKey(mac), record ?? "");
        Outbox.Instance.Send(AboutCalibration + mac, "userComp.saveCalibrateRecord2", deviceType, record, mac);
    }

    /// <summary>For a controller whose two sensors have records of their own.</summary>
    /// <param name="kind">0: the gyroscope; 1: the magnetometer</param>
    public void saveMacCalibrate(int kind, string mac, string record)
        => Outbox.Instance.Send($"{AboutCalibration}{mac} {kind}", "userComp.saveMacCalibrate", kind, mac, record);

    /// <param name="callback">whether it is done; at once where nobody is signed in</param>
    public void deleteAccount(Action<bool> callback)
    {
        if (UserPlayer.ins is not { isValid: true, loginAuthed: true } session)
        {
            callback(false);
            return;
        }

        // Now, for the game or its line may end before the answer: then the next sign-in would bring back what he wanted gone.
        LoginMgr.Forget();
        session.call("userComp.deleteAccount", [], (bool isDone) =>
        {
            if (!isDone) LoginMgr.myUserInfo.Keep();
            else if (OwnAccount.Player == LoginMgr.myUserInfo.id) OwnAccount.Forget();
            callback(isDone);
        });
    }

    public void onResumeCalibrateRecord(string record)
    {
        // What was calibrated here since then is newer.
        if (Outbox.Instance.Holds(AboutCalibration + _lastSaveMac, LoginMgr.myUserInfo.id)) return;
        if (aim is null || aim.ResumeCalibrateRecord(_lastSaveMac, record)) Store.Set(RecordKey(_lastSaveMac), record);
    }

    /// <summary>For a controller that was linked before the player was signed in, or just before the line ended.</summary>
    internal void AskAgain()
    {
        if (!isAnswered && aim is not null) Ask(aim);
    }

    private static string RecordKey(string mac) => $"CalibrateDataStorage_{mac}_1.0.0";

    // Whoever plays without accounts tells nobody. Calibrations are of controllers: they wait for the next who signs in.
    private static bool Tell(string about, string func, params object?[] args)
        => !CommonConfig.StandaloneMode && Outbox.Instance.Send(about, func, args);

    private void Ask(ICalibratedAim controller)
    {
        // The line may end before the answer, and what lies here may be older.
        isAnswered = false;
        if (UserPlayer.ins is not { loginAuthed: true } session) return;
        var mac = _lastSaveMac;
        if (controller.DeviceType == 0)
            session.call("userComp.saveMac", [mac], (MacCalibration kept) =>
            {
                // Another controller was linked meanwhile.
                if (mac != _lastSaveMac) return;
                isAnswered = true;
                controller.InitGyr(kept.gyr);
                controller.InitMag(kept.mag);
            });
        else session.call("userComp.saveMac2", [mac, controller.DeviceType], () => isAnswered |= mac == _lastSaveMac);
    }

    /// <summary>Empty: there is no record.</summary>
    private sealed class MacCalibration
    {
        public string gyr = "";
        public string mag = "";
    }
}
