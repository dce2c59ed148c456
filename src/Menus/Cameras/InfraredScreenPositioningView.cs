using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;
using LuInfraredLocate.Vek;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// The way to a known screen: the game searches for it, or the player marks or drags its corners on the camera's picture, which
/// fills the whole window.
/// </summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_InfraredScreenPositioningView)]
public sealed partial class InfraredScreenPositioningView : ViewBase, MenuBackInterface
{
    private const string NotFound = "find-screen_not-found", NoCamera = "find-screen_no-camera";

    private readonly CornerHandles handles = new();
    private readonly PointMarker pointMarker = new();
    private readonly CameraSheet sheet;
    private readonly TriggerPress trigger;
    private bool doLocateAuto; // a search was the last thing asked for
    private bool bMarkerFinish; // it goes by the player's own corners
    private int selected = 1; // of the two results
    private bool hasPicture;

    /// <summary>It only closes when it is done; else the player goes on to his first game with the camera.</summary>
    public bool enterFromInfraredDemo { get; set; }

    public ScreenPositioningStep curStepView { get; private set; }

    private static InfraredCameraHelper Camera => InfraredCameraHelper.GetInstance();

    private static ScreenIdentification? Found => Camera.getScreenLocate()?.ScreenIdentification;

    /// <summary>Of the first player, as a share of the picture; null: the camera sees none</summary>
    private static Vector2? LightShare
        => Camera.getScreenLocate() is { } locate && locate.infraredSpotBuffer is [{ CameraLocation: { } pixel }, ..]
            ? pixel / locate.CameraSize.EngineVector()
            : null;

    // While corners are marked, the key marks them.
    private bool HasOnlyGun => GlobalData.IsGun && curStepView != ScreenPositioningStep.Marker
        && !WhoAims.Now.IsMouseInHand;

    /// <summary>Searches from scratch.</summary>
    public void OnClick_EnterAuto()
    {
        if (IsBlind()) return;
        ClearPointsData();
        OnClick_Auto();
    }

    /// <summary>The same, with the result where it always is: whoever marks corners would not see it.</summary>
    public void OnClick_EnterAutoByMarker()
    {
        SetScreenPositioningStepState(ScreenPositioningStep.Start);
        OnClick_EnterAuto();
    }

    /// <summary>Searches, and keeps what is known until then.</summary>
    public void OnClick_Auto()
    {
        if (IsBlind()) return;
        doLocateAuto = true;
        Camera.EnterScreenLocateManualAuto();
    }

    public void OnClick_EnterMarker()
    {
        if (!IsBlind()) SetScreenPositioningStepState(ScreenPositioningStep.Marker);
    }

    public void OnClick_EnterManual()
    {
        if (!IsBlind()) SetScreenPositioningStepState(ScreenPositioningStep.Manual);
    }

    public void OnClick_EnterLightCtrl() => SetScreenPositioningStepState(ScreenPositioningStep.LightCtrl);

    public void OnClick_BackLayoutStart()
    {
        ClearPointsData();
        SetScreenPositioningStepState(ScreenPositioningStep.Start);
    }

    /// <summary>Leaves with the corners that were found.</summary>
    public void OnClick_EnterGame() => EnterGame();

    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_InfraredScreenPositioningView);

    /// <summary>A search has ended with four corners.</summary>
    public void SyncScreenPosition()
    {
        SyncQuadVectorListToPos();
        // The size of the pictures has changed: so have the corners in them.
        if (curStepView == ScreenPositioningStep.Successful) ShowResults();
        else if (curStepView == ScreenPositioningStep.AutoEnd) TellWhatToDo();
        if (!doLocateAuto) return;
        doLocateAuto = false;
        InfraredDemo.ins?.ForgetCentres();
        if (bMarkerFinish) SetScreenPositioningStepState(ScreenPositioningStep.Successful);
        else if (curStepView is ScreenPositioningStep.Start or ScreenPositioningStep.AutoEnd)
            SetScreenPositioningStepState(ScreenPositioningStep.AutoEnd);
    }

    /// <summary>A search has ended without: nothing is known any more.</summary>
    public void onReset()
    {
        if (!doLocateAuto) return;
        (doLocateAuto, bMarkerFinish) = (false, false);
        Found?.ClearQuadCache();
        ShowKnown();
        if (curStepView is not (ScreenPositioningStep.Start or ScreenPositioningStep.AutoEnd))
        {
            // The corners that he set by hand stay: they are as good as before.
            PopupMgr.ins.ShowTipTop(Words.Of(NotFound));
            return;
        }

        handles.Put([sheet.PlaceOf(Vector2.Zero), sheet.PlaceOf(Vector2.UnitX), sheet.PlaceOf(Vector2.One),
            sheet.PlaceOf(Vector2.UnitY)]);
        handles.Begin();
        SetScreenPositioningStepState(ScreenPositioningStep.AutoEnd);
    }

    /// <summary>The first tap chooses one of the two results, the second takes it.</summary>
    /// <param name="index">0: found without help; 1: with the player's own corners</param>
    public void SelectImage(int index)
    {
        if (index != selected)
        {
            selected = index;
            ShowSelected();
            return;
        }

        var tag = index == 0 ? ScreenLocate.ScreenIdentificationTag.Auto : ScreenLocate.ScreenIdentificationTag.SemiAuto;
        if (Camera.getScreenLocate() is not { } locate || !locate.SelectScreenAfterLocate(tag))
        {
            Log.Info("校准结果为空！");
            return;
        }

        locate.UpdateQuadVectorList();
        SyncQuadVectorListToPos();
        EnterGame();
        handles.SaveLocalPos();
    }

    public void SetScreenPositioningStepState(ScreenPositioningStep step)
    {
        curStepView = step;
        foreach (var (of, layout) in layouts) layout.IsVisible = of == step;
        var isFound = Found?.QuadAuto is not null;
        sheet.IsGuideShown = step is not (ScreenPositioningStep.LightCtrl or ScreenPositioningStep.Successful);
        handles.IsVisible = step == ScreenPositioningStep.Manual;
        pointMarker.IsVisible = markerHow.IsVisible = step == ScreenPositioningStep.Marker;
        dragInThisLight.IsVisible = !isFound;
        TellWhatToDo();

        switch (step)
        {
            case ScreenPositioningStep.AutoEnd:
                SetAutoConfirmBtnActive(isFound);
                break;
            case ScreenPositioningStep.Marker:
                bMarkerFinish = false;
                markerTitle.Arguments = [Words.Of(KeyOfController)];
                pointMarker.UndoAllPoints();
                break;
            case ScreenPositioningStep.Manual:
                bMarkerFinish = doLocateAuto = false;
                if (!isFound) handles.Put(InsideGuide());
                handles.Begin();
                break;
            case ScreenPositioningStep.Successful:
                selected = 1;
                ShowResults();
                break;
        }
    }

    public void SetAutoConfirmBtnActive(bool active) => autoEndConfirmBtn.IsOff = !active;

    bool MenuBackInterface.OnMenuBack()
    {
        GoBack();
        return !GameObject.IsActive;
    }

    protected override void OnCreated()
    {
        GameObject.Add(new KeyBoardNavigation { StartAt = () => FirstControl });
        GameObject.Add(trigger);
        Camera.IsWanted = true;
        Camera.OnUVCPosUpdate += TakeCorners;
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override void OnStarted()
    {
        if (InfraredDemo.ins is { } demo) (handles.Offset, handles.FanWidth) = (demo.lineWidth.Get(), demo.fanWidth.Get());
        if (ScreenLocate.quadVectorList.Count == 4) SyncQuadVectorListToPos();
        else
        {
            handles.Put(InsideGuide());
            handles.GetLocalPos();
        }
        SetScreenPositioningStepState(ScreenPositioningStep.Start);
    }

    protected override void OnFrame()
    {
        if (gunHow.IsVisible != HasOnlyGun) gunHow.IsVisible = HasOnlyGun;
        if (Found?.IsLocating == true) return; // nobody sees it
        var picture = Camera.GetCameraTexture();
        sheet.Texture = automatic.Texture = guided.Texture = picture;
        if (hasPicture != picture is not null)
        {
            hasPicture = picture is not null;
            // What failed for want of a camera begins anew with one.
            if (hasPicture && curStepView == ScreenPositioningStep.AutoEnd && Found?.QuadAuto is null)
                SetScreenPositioningStepState(ScreenPositioningStep.Start);
            else if (curStepView != ScreenPositioningStep.Marker) TellWhatToDo(); // there each corner has its own words
        }
        sheet.Light = hasPicture && curStepView != ScreenPositioningStep.Successful ? LightShare : null;
    }

    protected override void OnDestroyed()
    {
        Camera.OnUVCPosUpdate -= TakeCorners;
        InfraredDemo.ins?.RestorePositioningData();
    }

    /// <summary>Without a camera a search would only blacken the screen, and there is no picture to find corners in.</summary>
    private bool IsBlind()
    {
        if (Camera.GetCameraTexture() is not null) return false;
        PopupMgr.ins.ShowTipTop(Words.Of(NoCamera));
        return true;
    }

    private void TellWhatToDo()
    {
        sheet.IsKnownShown = hasPicture
            && curStepView is ScreenPositioningStep.Start or ScreenPositioningStep.AutoEnd or ScreenPositioningStep.LightCtrl;
        var found = Found?.QuadAuto;
        // Without a camera it is neither the light nor the place.
        causes.IsVisible = curStepView == ScreenPositioningStep.AutoEnd && found is null && hasPicture;
        headline.Arguments = [];
        headline.Key = curStepView switch
        {
            // A search sees more at the sides than a game, where the gun would fail there.
            ScreenPositioningStep.AutoEnd when found?.IsQuadComplete() == false => "find-screen_cut-off",
            ScreenPositioningStep.AutoEnd when found is not null => "find-screen_found",
            ScreenPositioningStep.Manual => "find-screen_drag_how",
            ScreenPositioningStep.LightCtrl => "find-screen_light_how",
            ScreenPositioningStep.Successful when Found is { QuadAuto: not null, QuadSemiAuto: not null } => "find-screen_choose",
            ScreenPositioningStep.Successful => "find-screen_found",
            _ when !hasPicture => NoCamera,
            ScreenPositioningStep.AutoEnd => NotFound,
            _ => "find-screen_place",
        };
    }

    private void TakeCorners(List<Vector2> corners)
    {
        if (corners.Count == 4) SyncScreenPosition();
        else onReset();
    }

    private void ClearPointsData()
    {
        InfraredDemo.ins?.ResetCenterOffset();
        InfraredDemo.ins?.ResetPositioningData(false);
        ShowKnown();
    }

    /// <summary>The stored corners go from left to right, twice; the handles go round.</summary>
    private void SyncQuadVectorListToPos()
    {
        if (ScreenLocate.quadVectorList is [var lowerLeft, var lowerRight, var upperLeft, var upperRight])
            handles.Put([sheet.PlaceOf(lowerLeft), sheet.PlaceOf(lowerRight), sheet.PlaceOf(upperRight),
                sheet.PlaceOf(upperLeft)]);
        ShowKnown();
    }

    private void ShowKnown() => sheet.Known = Round(Camera.getScreenLocate()?.CurrentScreenQuad);

    private void ShowResults()
    {
        automatic.Corners = Round(Found?.QuadAuto);
        guided.Corners = Round(Found?.QuadSemiAuto);
        (results[0].IsVisible, results[1].IsVisible) = (Found?.QuadAuto is not null, Found?.QuadSemiAuto is not null);
        if (!results[1].IsVisible) selected = 0;
        ShowSelected();
    }

    /// <summary>From the lower left round the screen, as shares of the picture.</summary>
    private static Vector2[] Round(QuadrilateralInCamera? quad)
        => quad?.GetVertexNormalizedList() is [var a, var b, var c, var d] ? [a, b, d, c] : [];

    private void GoBack()
    {
        if (curStepView == ScreenPositioningStep.Start) OnClick_Back();
        else SetScreenPositioningStepState(ScreenPositioningStep.Start);
    }

    /// <summary>While corners are marked, the trigger marks one where the light is.</summary>
    private bool MarkLight()
    {
        if (curStepView != ScreenPositioningStep.Marker || pointMarker.bComplete) return false;
        pointMarker.OnRecordInfrared(LightShare is { } share ? sheet.PlaceOf(share) : null);
        return true;
    }
}
