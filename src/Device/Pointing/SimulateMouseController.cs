using Fletchwise.App.Events;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Pointing;

/// <summary>The aimed pointer is awake while a controller is linked and some screen wants to be aimed at.</summary>
public sealed class SimulateMouseController
{
    public const string NotGame = "NotGame";

    private static readonly Slot<SimulateMouseController?> sole = new(static () => null);

    private readonly Stage stage = Stage.Current;
    private readonly HashSet<object> openLockerSet = [];
    private bool bleConnected;
    private bool isMouseInHand;
    private bool isWoken; // by the player, who has the mouse in his hand all the same

    private SimulateMouseController() { }

    /// <summary>null: the game is not up yet</summary>
    public static SimulateMouseController? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The player points with the mouse itself: a second pointer would be in the way.</summary>
    public bool IsMouseInHand
    {
        get => isMouseInHand;
        set
        {
            if (value == isMouseInHand) return;
            isMouseInHand = value;
            CheckAndOpenOrClose();
        }
    }

    /// <summary>Whether some screen wants to be aimed at.</summary>
    public bool IsWanted => openLockerSet.Count > 0;

    /// <summary>Begins without lockers, in the place of the one before.</summary>
    public static void Init()
    {
        var stage = Stage.Current;
        var next = new SimulateMouseController { bleConnected = BluetoothAim.ins is { isTouchMode: false } };
        if (ins is { } last)
        {
            stage.Scenes.Loaded -= last.OnSceneLoaded;
            GlobalEventCenter.ins.onGameStart -= last.OnGameStart;
            (next.bleConnected, next.isMouseInHand, next.isWoken) = (last.bleConnected, last.isMouseInHand, last.isWoken);
        }

        stage.Scenes.Loaded += next.OnSceneLoaded;
        GlobalEventCenter.ins.onGameStart += next.OnGameStart;
        ins = next;
    }

    public void AddOpenLocker(object locker)
    {
        openLockerSet.Add(locker);
        stage.Log.Info($"AddOpenLock-{locker}");
        CheckAndOpenOrClose();
    }

    public void RemoveOpenLocker(object locker)
    {
        openLockerSet.Remove(locker);
        stage.Log.Info($"RemoveOpenLock-{locker}");
        CheckAndOpenOrClose();
    }

    /// <summary>
    /// The player wakes the pointer, or sends it to sleep. What he wants in one menu holds in the next ones, also after a round.
    /// </summary>
    public void SwitchPointer()
    {
        if (SB_EventSystem.ins is not { } pointer) return;
        pointer.AwakenSimulateMouse();
        if (IsWanted) isWoken = isMouseInHand && pointer.simulateMouseIsAwaked;
    }

    public void SetBleConnected(bool isConnected)
    {
        bleConnected = isConnected;
        CheckAndOpenOrClose();
    }

    private void OnGameStart() => RemoveOpenLocker(NotGame);

    private void OnSceneLoaded(string scene, SceneMode mode)
    {
        // What comes beside a scene is a part of it, and the logo has nothing to aim at either.
        if (mode == SceneMode.Beside) return;
        if (scene.StartsWith("Game", StringComparison.Ordinal) || scene is "Entry" or "Env0" or "Env1" or "Env3") return;
        stage.Log.Info("SimulateMouseController:" + scene);
        AddOpenLocker(NotGame);
    }

    private void CheckAndOpenOrClose()
    {
        stage.Log.Info($"RemoveOpenLock after openLockerSet-{bleConnected} == {openLockerSet.Count}");
        if (SB_EventSystem.ins is not { } pointer) return;
        var isOpen = bleConnected && IsWanted && (!isMouseInHand || isWoken);
        if (pointer.simulateMouseIsAwaked != isOpen) pointer.AwakenSimulateMouse();
    }
}
