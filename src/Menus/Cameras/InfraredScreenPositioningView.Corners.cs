using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Elements;
using Fletchwise.Vision.Geometry;

namespace Fletchwise.Menus.Cameras;

/// <summary>What the player does with corners of his own, and where he goes with them.</summary>
public sealed partial class InfraredScreenPositioningView
{
    /// <summary>The screen is where the handles are.</summary>
    public void onConfirmation()
    {
        if (!ConfirmScreenLocateManual()) return;
        handles.SaveLocalPos();
        EnterGame();
    }

    /// <summary>Searches near the handles.</summary>
    public void onManualToAutomatic()
    {
        if (!ConfirmScreenLocateManual()) return;
        handles.SaveLocalPos();
        Log.Info("[校准流程]进入自动校准数据，调用EnterScreenLocateManualAuto");
        OnClick_Auto();
    }

    /// <summary>The same, and then the player chooses between the results.</summary>
    public void onFinishManualToAutomatic()
    {
        bMarkerFinish = true;
        onManualToAutomatic();
    }

    private void CompletePoint()
    {
        if (!pointMarker.bComplete)
        {
            PopupMgr.ins.ShowTipTop(Words.Of("Incomplete"));
            return;
        }

        // Some players go another way round, and a screen never stands on its head.
        var byHeight = pointMarker.MarkedPoints.OrderBy(static point => point.Y).ToArray();
        var (lower, upper) = (byHeight[..2], byHeight[2..]);
        Array.Sort(lower, static (one, other) => one.X.CompareTo(other.X));
        Array.Sort(upper, static (one, other) => other.X.CompareTo(one.X));
        Vector2[] round = [.. lower, .. upper];
        for (var i = 0; i < round.Length; i++) handles.onManualNewPos(i, round[i]);
        onFinishManualToAutomatic();
    }

    /// <returns>false: there is no picture, or the corners make no screen</returns>
    private bool ConfirmScreenLocateManual()
    {
        if (IsBlind()) return false;
        var points = Array.ConvertAll(handles.Places, place => Vector2.Clamp(sheet.ShareOf(place), Vector2.Zero, Vector2.One));
        if (!new Corners(points[0], points[1], points[3], points[2]).AreConvex)
        {
            PopupMgr.ins.ShowTipTop(Words.Of("find-screen_crossed"));
            return false;
        }

        if (Camera.EnterScreenLocateManual() is null)
        {
            Log.Info("EnterScreenLocateManual = null");
            Camera.QuitScreenLocateManual(null);
            return false;
        }

        Camera.QuitScreenLocateManual([.. points]);
        ScreenLocate.quadVectorList = [points[0], points[1], points[3], points[2]];
        ScreenLocate.SaveScreenLocateVectorList();
        Camera.getScreenLocate()?.SelectScreenAfterLocate(ScreenLocate.ScreenIdentificationTag.Manual);
        InfraredDemo.ins?.ForgetCentres();
        ShowKnown();
        return true;
    }

    /// <summary>Where a screen may be that fills the guide.</summary>
    private Vector2[] InsideGuide()
    {
        var places = sheet.GuidePlaces();
        Vector2[] inwards = [new(20, 15), new(-20, 15), new(-10, -15), new(10, -15)];
        for (var i = 0; i < places.Length; i++) places[i] += inwards[i];
        return places;
    }

    private void EnterGame()
    {
        if (enterFromInfraredDemo)
        {
            OnClick_Back();
            return;
        }

        InfraredDemo.ins?.resetInfraredPlayerPrefs();
        BowOnScreen.HideForCamera();
        onEnterInfrared();
    }

    /// <summary>The first targets with the camera, which a guide leads through.</summary>
    private void onEnterInfrared()
    {
        trigger.IsHandedOn = true;
        if (!CommonConfig.StandaloneModeOrPlatformB) AimHandler.ins?.bInitOne = false;
        (GameMgr.turnOffTimer, GameMgr.HideTargetView, GameMgr.HideBillboard, GameMgr.ButtonCount) = (true, true, true, 0);
        Stage.Store.Set(InfraredGuideRecord.AskedKey, InfraredGuideRecord.Asked);
        // Whoever has left the guide for new players in a game would have both.
        NewUserGuiderManager.ins?.curConfigKey = null;
        Doors.PlayFirstShots();
    }
}
