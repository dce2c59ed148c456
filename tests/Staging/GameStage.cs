using System.Collections.Concurrent;
using System.Numerics;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game;
using Fletchwise.Staging.Online;

namespace Fletchwise.Staging;

/// <summary>The real game without a window: a test plays it as a player would, as fast as the machine can.</summary>
public sealed class GameStage : IDisposable
{
    private const int FramesPerSecond = 60;

    private readonly ConcurrentQueue<LogLine> lines = [];

    /// <param name="start">null: standalone, as players start it</param>
    /// <param name="dataFolder">null: nothing outlives the test</param>
    /// <param name="bluetooth">null: in its reach is the <see cref="Controller"/></param>
    /// <param name="clock">null: each run starts at the same moment</param>
    /// <param name="controller">the name of the player's; a gun is in his hands at once</param>
    /// <param name="second">in reach, too; null: there is only his</param>
    public GameStage(
        GameStart? start = null, string? dataFolder = null, IBleAdapter? bluetooth = null, Clock? clock = null,
        string controller = "TAVRO", VirtualController? second = null)
    {
        Controller = new VirtualController(controller);
        // As in a real game: else what awaits something would want this very thread back, which is busy playing.
        SynchronizationContext.SetSynchronizationContext(null);
        var log = new Log();
        log.WrittenAtOnce += lines.Enqueue;
        Stage = new Stage(clock, log, installation: new Installation(log, dataFolder));
        GameSetup.Begin(Stage, (start ?? new GameStart { IsStandalone = true }) with
        {
            Bluetooth = bluetooth ?? new VirtualBluetooth(second is null ? [Controller] : [Controller, second]),
        });
    }

    public Stage Stage { get; }

    public VirtualController Controller { get; }

    public string SceneName => Stage.Scenes.Active.Name;

    public IEnumerable<string> Logged => lines.Select(line => line.Message);

    /// <summary>What was logged last: for whoever waits in vain.</summary>
    public string LastWords => string.Join(" | ", Logged.TakeLast(12));

    public IEnumerable<string> Errors => lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Message);

    /// <summary>The player of the game that is running; and all that the server knows of him is here.</summary>
    public static bool IsSignedIn() => UserPlayer.ins is { loginAuthed: true, hasGetUserInfo: true };

    /// <summary>Goes straight into a scene, as a menu would send the player there.</summary>
    public GameStage Load(string scene, int gameType = 0)
    {
        GameMgr.gameType = gameType;
        var load = Stage.Scenes.Load(scene);
        while (!load.IsDone)
        {
            Stage.Scenes.AwaitPreparation();
            Stage.Step(0);
        }

        return this;
    }

    public void Advance(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds * FramesPerSecond); frames > 0; frames--)
        {
            // Other threads make the scenery and search for the screen: a game without a window is faster than they are.
            Stage.Scenes.AwaitPreparation();
            ScreenLocate.Main?.ScreenIdentification.AwaitFit();
            Stage.Step(1f / FramesPerSecond);
        }
    }

    /// <summary>How many bytes the game takes for so long.</summary>
    public long AllocatedIn(float seconds, int turns = 3) => Garbage.Of(() => Advance(seconds), turns);

    /// <exception cref="TimeoutException">tells what was logged last</exception>
    public void Wait(Func<bool> until, float mostSeconds)
    {
        for (var frames = (int)(mostSeconds * FramesPerSecond); !until(); frames--)
        {
            if (frames <= 0) throw new TimeoutException($"Nothing came of it within {mostSeconds} s: {LastWords}");
            Advance(1f / FramesPerSecond);
        }
    }

    /// <summary>At the pace of the world outside, where servers answer when they can.</summary>
    /// <param name="isPatient">for the game no time passes meanwhile: else it may give up</param>
    /// <exception cref="TimeoutException">tells what was logged last</exception>
    public void WaitOutside(Func<bool> until, bool isPatient = false)
        => Outside.Await(until, seconds => Stage.Step(isPatient ? 0 : seconds), () => LastWords);

    /// <summary>The middle of a control on the screen, in pixels.</summary>
    public Vector2 PlaceOf(string control)
    {
        var rect = Stage.Find(control)?.Need<RectTransform>()
            ?? throw new InvalidOperationException($"There is no '{control}' on the screen.");
        return rect.ToWorld(new Vector3(rect.Rect.Centre, 0)).XY();
    }

    /// <summary>Plays on until this many seconds after the first frame, and does what the script says on the way.</summary>
    public void PlayUntil(float seconds, params string[] script)
    {
        var hands = InputScript.Parse(script);
        while (Stage.Clock.RealSeconds < seconds)
        {
            hands.Play(Stage, Controller);
            Advance(1f / FramesPerSecond);
        }
    }

    public T Find<T>() where T : class
        => Stage.Find<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in '{SceneName}'.");

    public void Dispose() => Stage.Dispose();
}
