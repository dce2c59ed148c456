using Fletchwise.App.Accounts;
using Fletchwise.App.Boot;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;

namespace Fletchwise.Menus.Guide;

/// <summary>Leads a new player from step to step, and from the home screen into his first game.</summary>
public sealed class NewUserGuiderManager : Component
{
    /// <summary>The step that begins after a first calibration.</summary>
    public const string CentringStep = GuideSteps.Centring;

    private static readonly Slot<NewUserGuiderManager?> sole = new(static () => null);

    private readonly List<string> configKeyList = [.. GuideSteps.All.Select(static step => step.Key)];

    /// <summary>null: nobody has been at home yet</summary>
    public static NewUserGuiderManager? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>What is shown, or will be in the next game; null: nobody is led</summary>
    public string? curConfigKey { get; set; }

    /// <summary>The bow is of the second model, which is drawn differently.</summary>
    public bool isNewModule { get; set; }

    /// <summary>From its first step, whatever is open.</summary>
    public void ReviewNewUserGuide()
    {
        PersistenHandler.ins?.menuBackCtr.CloseAll();
        NewUserGuider.ins?.Close();
        Show(GuideSteps.First);
        LoginMgr.myUserInfo.SaveGuideFinish(0);
    }

    public void OnSkip() => Finish();

    /// <summary>A step has come to its end.</summary>
    public void OnClickedDestroyed(string configKey)
    {
        if (configKey == GuideSteps.End) Finish();
        for (var next = configKeyList.IndexOf(configKey) + 1; next > 0 && next < configKeyList.Count; next++)
        {
            if (GuideSteps.Of(configKeyList[next]).IsOfSensors && !HasSensors()) continue;
            Show(configKeyList[next]);
            return;
        }
    }

    protected override void OnCreated()
    {
        if (ins.Exists())
        {
            GameObject.Destroy();
            return;
        }

        ins = this;
        GameObject.Persist();
        Stage.Scenes.Loaded += OnSceneLoaded;
        if (CommonConfig.StandaloneMode) configKeyList.RemoveAll(GuideSteps.WithAccount.Contains);
    }

    protected override void OnDestroyed()
    {
        if (ins != this) return;
        ins = null;
        Stage.Scenes.Loaded -= OnSceneLoaded;
    }

    /// <summary>A controller that was unpacked, and aims by its motion.</summary>
    private static bool HasSensors()
        => !PlayerAim.First.FollowsLight && PlayerLink.Of(BluetoothPlayer.FIRST_PLAYER) is { IsLinked: true, IsMouse: false };

    private void Show(string key)
    {
        curConfigKey = key;
        NewUserGuider.Show(GuideSteps.Of(key));
    }

    private void Finish()
    {
        (curConfigKey, isNewModule) = (null, false);
        LoginMgr.myUserInfo.SaveGuideFinish(0);
    }

    private void OnSceneLoaded(string scene, SceneMode mode)
    {
        if (scene != "Game" || GameMgr.gameType != GameTypes.TimeLimit) return;
        switch (curConfigKey)
        {
            case GuideSteps.StartOfGame:
                OnClickedDestroyed(GuideSteps.StartOfGame);
                break;
            // Whoever left his first game, and begins another one, has rules to read and a distance to choose before he aims.
            case GuideSteps.Distance:
            case GuideSteps.Centring when GameMgr.bShowDistance:
                Show(GuideSteps.Distance);
                break;
            case GuideSteps.Centring:
                // Whoever comes from a calibration goes back to it: there is no word to say at the end.
                configKeyList.Remove(GuideSteps.End);
                Show(GuideSteps.Centring);
                break;
        }
    }
}
