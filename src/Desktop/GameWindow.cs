using System.Diagnostics;
using Fletchwise.Desktop.Awake;
using Fletchwise.Desktop.Input;
using Fletchwise.Desktop.Rendering;
using Fletchwise.Desktop.Running;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Scenes;
using Raylib_cs;

namespace Fletchwise.Desktop;

/// <summary>The real window: steps a stage sixty times a second and shows it.</summary>
public sealed class GameWindow : IDisposable
{
    private const int SmallestWidth = 640, SmallestHeight = 360;

    private readonly Stage stage;
    private readonly StartOptions options;
    private readonly RunReport? report; // null: nobody wants to know how the run went

    public GameWindow(Stage stage, StartOptions options)
    {
        (this.stage, this.options) = (stage, options);
        if (options.ReportFile is { } file) report = new RunReport(file, stage);
        NativeMemory.Keep();
        RaylibMessages.SendTo(stage.Log);
        // An online match goes on while the window is folded away.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(options.Width, options.Height, "Fletchwise");
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        // Escape goes one screen back; only the game knows when that means leaving.
        Raylib.SetExitKey(KeyboardKey.Null);
        stage.Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    /// <summary>Runs until the player or the game wants to leave.</summary>
    /// <param name="beforeFrame">what else has hands in the game, beside the player</param>
    public void Run(Action beforeFrame)
    {
        var picture = new WindowPicture(
            stage, new PictureOrders(options.Pictures, stage.Log), options.IsSmooth, options.KeepsDetail, options.WorldSize);
        stage.Picture = picture;
        stage.Input.Clipboard = new WindowClipboard();
        stage.Input.Label = KeyLabels.Of;

        stage.Scenes.FirstLoaded += () => Rehearsal.Begin(stage.Log);

        var screen = new AwakeScreen(stage.Log);
        var pacer = new FramePacer();
        var look = Look;
        var last = Stopwatch.GetTimestamp();
        while (!stage.WantsToQuit && !(stage.Clock.RealSeconds > options.QuitSeconds))
        {
            report?.BeginFrame();
            FillScreen();
            Look();
            ShowMousePointer(stage.Screen.ShowsMousePointer);
            screen.Keep(Raylib.IsWindowFocused());
            beforeFrame();
            var now = Stopwatch.GetTimestamp();
            var passed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            stage.Step(options.PicturesPerSecond is { } pace ? 1f / pace : passed);
            // A click can be over before a slow picture is shown.
            Look();
            if (picture.IsNew) Raylib.SwapScreenBuffer();
            if (stage.Cameras.Count > 0 || stage.Canvases.Shown.Count > 0) report?.MarkPicture();
            report?.EndWork();
            pacer.Wait(picture.IsNew, look);
        }
        report?.Write();
    }

    /// <summary>The window tells only how things stand: what it sees has to be read before it looks again.</summary>
    private void Look()
    {
        Raylib.PollInputEvents();
        // Where the mouse is depends on it.
        stage.Screen.Resize(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        WindowInput.Read(stage.Input, stage.Screen);
        if (Raylib.WindowShouldClose()) stage.WantsToQuit = true;
    }

    private static void ShowMousePointer(bool isShown)
    {
        if (isShown != Raylib.IsCursorHidden()) return;
        if (isShown) Raylib.ShowCursor();
        else Raylib.HideCursor();
    }

    private void FillScreen()
    {
        if (options.HasSize || stage.Screen.IsFullScreen == Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) return;
        // Comes first: the desktop keeps the window's size as it is now, and gives it back afterwards.
        if (OperatingSystem.IsLinux()) XFullScreen.Set(stage.Screen.IsFullScreen);
        Raylib.ToggleBorderlessWindowed();
        // A page that the game has opened, or another program, would else stay behind it, though it has the focus.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    public void Dispose() => Raylib.CloseWindow();
}
