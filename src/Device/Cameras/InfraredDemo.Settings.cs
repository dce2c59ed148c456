using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>What is set at the camera and at the search, kept for the next start.</summary>
public sealed partial class InfraredDemo
{
    /// <summary>1: small pictures, for slow machines; else the usual ones</summary>
    public ParamFloatValue resoution { get; } = new("ic_resoution", 0);

    public ParamFloatValue mirrorIndex { get; } = new("ic_mirror", 0);

    /// <summary>A place moves only when it is so many pixels of the screen away from the last one.</summary>
    public ParamFloatValue shakeFilterValue { get; } = new("ic_shakeFilterValue2", 6);

    /// <summary>How bright a light is, from 0 to 1.</summary>
    public ParamFloatValue infraredFileterValue { get; } = new("ic_infraredFileterValue", 0.8f);

    /// <summary>Of the outline that the player lays around the display.</summary>
    public ParamFloatValue lineWidth { get; } = new("ic_lineWidth", 4);
    public ParamFloatValue fanWidth { get; } = new("ic_fanWidth", 90);

    /// <summary>Pictures in each step of a search, and those left out before.</summary>
    public ParamFloatValue captureValue { get; } = new("ic_captureValue", 30);
    public ParamFloatValue delayValue { get; } = new("ic_delayValue", 30);

    /// <summary>How hard the duck hunt is, from 1 on.</summary>
    public ParamFloatValue duckHunterLevel { get; } = new("test_duckHunterLevelValue", 1);

    public void SetShakeFilterValue(float value)
    {
        shakeFilterValue.Set(value);
        infraredCameraHelper.SetShakeFilterValue(value);
    }

    public void SetInfraredFilterValue(float value)
    {
        infraredFileterValue.Set(value);
        infraredCameraHelper.SetInfraredLocateBrightnessThreshold(value);
    }

    public void SetCaptureValue(float value)
    {
        captureValue.Set(value);
        infraredCameraHelper.SetCapture((int)value);
    }

    public void SetDelayValue(float value)
    {
        delayValue.Set(value);
        infraredCameraHelper.SetDelay((int)value);
    }

    /// <summary>Everything as at the first start, but for what is straight ahead.</summary>
    public void OnClick_Reset()
    {
        foreach (var value in (ReadOnlySpan<ParamFloatValue>)
            [shakeFilterValue, lineWidth, fanWidth, infraredFileterValue, captureValue, delayValue, duckHunterLevel])
            value.Reset();
        ApplySettings();
    }

    /// <param name="index">0: the usual pictures; 1: small ones</param>
    public void resolutionRestartApp(int index)
    {
        if (index is not (0 or LowResolution)) return;
        resoution.Set(index);
        if (index == LowResolution) infraredCameraHelper.SetLowCameraResolution();
        else infraredCameraHelper.SetHighCameraResolution();
    }

    /// <summary>The same, if the camera can.</summary>
    public void OnResolutionChanged(int index)
    {
        if (index != LowResolution || infraredCameraHelper.GetUVCCameraInfo()?.ContainsResulutionKey("160x120") == true)
            resolutionRestartApp(index);
    }

    /// <summary>Forgets where the display is.</summary>
    /// <param name="bSyncLocal">also for the next start</param>
    public void ResetPositioningData(bool bSyncLocal) => infraredCameraHelper.ClearInfraredPositioningData(bSyncLocal);

    /// <summary>After a search that failed the corners of before count again, and what was straight ahead with them.</summary>
    public void RestorePositioningData()
    {
        if (infraredCameraHelper.IsScreenLoateOK()) return;
        infraredCameraHelper.InitScreenLocateManual();
        InitCenterOffset();
    }

    /// <summary>Whoever sets up the camera anew is led through the first steps again.</summary>
    public void resetInfraredPlayerPrefs()
    {
        Stage.Store.Delete(InfraredGuideRecord.AskedKey);
        BowOnScreen.ForgetCamera();
    }

    public void OnClickClearInfraredGuider() => InfraredGuideRecord.ClearAllInfraredGuider(Stage.Store);

    private void ApplySettings()
    {
        SetShakeFilterValue(shakeFilterValue.Get());
        SetInfraredFilterValue(infraredFileterValue.Get());
        SetCaptureValue(captureValue.Get());
        SetDelayValue(delayValue.Get());
    }
}
