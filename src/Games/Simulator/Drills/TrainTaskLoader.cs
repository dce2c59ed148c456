using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// Begins drills and leads them to their result: it puts up their place, hands them aim, shots and magazine, and shows the screen
/// of each step.
/// </summary>
public sealed class TrainTaskLoader : MonoSingleton<TrainTaskLoader>
{
    private const float SightMeters = 100;
    private const string Cursor = nameof(CursorUIView);

    private static readonly int targets = Layers.Mask(GameLayers.ShotTarget);

    private BaseShotTarget? curShootingTarget; // aimed at in the last frame; null: none
    private string current_EnvScene = "";
    private Action? whenItStands; // the drill that waits for its place; null: none, or it stands
    private bool isStanding = true;

    public BaseTrainInfo[] TrainInfos { get; } = Data.TrainInfos.Make();

    /// <summary>null: no drill was chosen</summary>
    public BaseTrainHandle? CurTrainHandle { get; private set; }

    /// <summary>In the player's hands, as far as the last drill knows.</summary>
    public BaseFirearmData CurFirearmData { get; private set; } = Firearms.All[0];

    public IReadOnlyList<BaseFirearmData> FirearmDatas => Firearms.All;

    /// <returns>null: there is none</returns>
    public BaseFirearmData? GetFirearmData(FirearmDeviceType type)
        => FirearmDatas.FirstOrDefault(firearm => firearm.firearmDeviceType == type);

    /// <summary>Begins a drill, as soon as its place stands.</summary>
    public void PrepareTrain(BaseTrainInfo info, DifficultyType type)
    {
        if (TrainHandles.Make(NewTrainCallBack(), info, type) is not { } handle)
        {
            Log.Error($"There is no drill '{info.trainHandleClassName}'");
            return;
        }

        CurTrainHandle = handle;
        LoadEnvironmentScene(info.environmentScene, () =>
        {
            // The player may have left, or chosen another one.
            if (CurTrainHandle == handle) Prepare(handle);
        });
    }

    /// <summary>The countdown is over.</summary>
    public void StartTrainTask()
    {
        if (CurTrainHandle is { IsRunning: false, IsComplete: false } handle) handle.StartTrain();
    }

    public void SetContinueOrPauseTrain(bool pause)
    {
        if (pause) CurTrainHandle?.PauseTrain();
        else CurTrainHandle?.ContinueTrain();
    }

    /// <summary>The same drill from its beginning.</summary>
    public void ReStartTrain()
    {
        if (CurTrainHandle is { } handle) Prepare(handle);
    }

    /// <summary>Back to the list.</summary>
    public void FinishTrain()
    {
        var handle = CurTrainHandle;
        CurTrainHandle = null;
        handle?.ExitTrain();
    }

    /// <summary>Over a button, it is none of its business.</summary>
    public void Shoot(float speed)
    {
        if (!VirtualMouse.GetInstance().IsSelectUIObject())
            CurTrainHandle?.OnShottedTarget(curShootingTarget, VirtualMouse.GetInstance().screenPos);
    }

    public void ChangedMagazineStatus(BluetoothDeviceType bleDeviceType, BluetoothDeviceStatus gunStatusEnum)
    {
        if (CurTrainHandle is not { IsRunning: true, IsPause: false } handle) return;
        switch (gunStatusEnum)
        {
            case BluetoothDeviceStatus.MagazineSeparation:
                handle.SeparationMagazine();
                break;
            case BluetoothDeviceStatus.MagazineLoading:
                handle.ReloadMagazine();
                break;
            case BluetoothDeviceStatus.Chambered:
                handle.IsChambered = true;
                break;
        }
    }

    /// <summary>In place of the one that stands.</summary>
    /// <param name="action">as soon as it does; null: nobody waits for it</param>
    public void LoadEnvironmentScene(string sceneName, Action? action = null)
    {
        whenItStands = action;
        if (current_EnvScene != sceneName)
        {
            if (current_EnvScene.Length > 0) ScenesManager.GetInstance().UnloadSceneAsyn(current_EnvScene);
            (current_EnvScene, isStanding) = (sceneName, false);
            ScenesManager.GetInstance().LoadSceneAsyn(sceneName, () => OnStanding(sceneName), SceneMode.Beside);
        }

        if (isStanding) TellWhoWaits();
    }

    protected override void OnFrame()
    {
        if (CurTrainHandle is not { IsRunning: true, IsPause: false } handle || Camera.Main is not { } eye) return;
        var last = curShootingTarget.Alive();
        if (Stage.Space.Cast(eye.RayThrough(VirtualMouse.GetInstance().screenPos), SightMeters, targets) is not { } hit)
        {
            curShootingTarget = null;
            if (last is not null) handle.OnExitedTarget(last);
            handle.OnNotEnteringTarget();
            return;
        }

        curShootingTarget = hit.GameObject.GetAbove<BaseShotTarget>();
        if (last is not null && last == curShootingTarget)
        {
            handle.OnHoveringTarget(last);
            return;
        }

        if (last is not null) handle.OnExitedTarget(last);
        handle.OnEnteredTarget(curShootingTarget);
    }

    private void OnStanding(string scene)
    {
        // The player was faster: he chose another place meanwhile, or this one twice.
        if (isStanding || scene != current_EnvScene)
        {
            ScenesManager.GetInstance().UnloadSceneAsyn(scene);
            return;
        }

        isStanding = true;
        TellWhoWaits();
    }

    private void TellWhoWaits()
    {
        var action = whenItStands;
        whenItStands = null;
        action?.Invoke();
    }

    private static void Show(string view, params object?[] about)
    {
        UIManager.GetInstance().HideAllUIView();
        UIManager.GetInstance().ShowUIView(view, about);
        UIManager.GetInstance().ShowUIView(Cursor, CursorType.UICursor);
    }

    private static void ShowCursor(BaseTrainHandle handle) => UIManager.GetInstance().GetOnShowUIView(Cursor)
        ?.SetArguments([handle.IsPause ? CursorType.UICursor : handle.TrainInfo.cursorType]);

    /// <summary>With whatever the player holds now.</summary>
    private void Prepare(BaseTrainHandle handle)
    {
        CurFirearmData = GetFirearmData(Main.GetInstance().CurrentFirearmDevice) ?? CurFirearmData;
        Log.Info($"[TrainTaskLoader] CurrentFirearmDevice：{Main.GetInstance().CurrentFirearmDevice}");
        Log.Info($"[TrainTaskLoader] curFirearmData：{CurFirearmData.gunName}");
        handle.InitGunData(CurFirearmData);
        handle.PrepareTrain();
    }

    private static BaseTrainCallBack NewTrainCallBack()
    {
        var callBack = new BaseTrainCallBack();
        callBack.AddTrainCallBack(TrainEventType.OnPrepare, static handle => Show(nameof(ExecuteTrainUIView), handle));
        callBack.AddTrainCallBack(TrainEventType.OnStartTrain, ShowCursor);
        callBack.AddTrainCallBack(TrainEventType.OnPauseTrain, ShowCursor);
        callBack.AddTrainCallBack(TrainEventType.OnContinueTrain, ShowCursor);
        callBack.AddTrainCallBack(TrainEventType.OnExitTrain, static _ => Show(nameof(TrainTaskInfoUIView)));
        callBack.AddTrainCallBack(TrainEventType.OnCompleteTrain, static handle => Show(nameof(TrainSettlementUIView), handle));
        return callBack;
    }
}
