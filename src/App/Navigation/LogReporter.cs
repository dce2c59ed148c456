using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>Shows developers what the game writes down. A circle drawn on the screen opens and closes it.</summary>
public sealed class LogReporter : Component
{
    private const int MostLines = 24, MostLetters = 160;
    private const int SortOrder = 2000;
    private const float ShortestMove = 8; // pixels: a hand that rests turns in every direction
    private const float WholeTurn = 0.95f * MathF.Tau;

    private static readonly Slot<bool> isMade = new(static () => false);

    private readonly Queue<string> lines = [];
    private readonly Caption text = new() { Name = "Lines" };
    private readonly Card page;
    private Vector2 last, way;
    private float turned;
    private bool isOld;

    public LogReporter()
        => page = new Card { Name = "Page", Place = Place.Filling(new Edges(24)), Padding = 20, Children = [text] };

    /// <summary>Once a run, with a file for all errors.</summary>
    /// <returns>null: there is one already</returns>
    public static GameObject? Make()
    {
        if (isMade.Value) return null;

        isMade.Value = true;
        var console = new GameObject(nameof(LogReporter)).Add<LogReporter>();
        console.GameObject.Add<CrashLog>();
        console.Log.Warning("在屏幕上画个圈即可打开控制台");
        console.Log.Info("app-version: " + console.Stage.Installation.Version);
        return console.GameObject;
    }

    protected override void OnCreated()
    {
        GameObject.Persist();
        Sheets.Make("Sheet", new Area { Children = [page] }, Theme.Night, SortOrder).Transform.SetParent(Transform);
        page.IsVisible = false;
        Log.Written += Add;
    }

    protected override void OnFrame()
    {
        Follow(Stage.Input);
        if (!isOld || !page.IsVisible) return;
        isOld = false;
        text.Text = string.Join('\n', lines);
    }

    protected override void OnDestroyed() => Log.Written -= Add;

    private void Add(LogLine line)
    {
        var message = $"{line.Level}: {line.Message}".ReplaceLineEndings(" ");
        lines.Enqueue(message.Length > MostLetters ? message[..MostLetters] : message);
        if (lines.Count > MostLines) lines.Dequeue();
        isOld = true;
    }

    private void Follow(PlayerInput input)
    {
        if (!input.IsHeld(MouseButton.Left) || input.WasPressed(MouseButton.Left))
        {
            (last, way, turned) = (input.Pointer, Vector2.Zero, 0);
            return;
        }

        var move = input.Pointer - last;
        if (move.Length() < ShortestMove) return;
        if (way != Vector2.Zero) turned += MathF.Atan2(way.X * move.Y - way.Y * move.X, Vector2.Dot(way, move));
        (last, way) = (input.Pointer, move);
        if (MathF.Abs(turned) < WholeTurn) return;

        turned = 0;
        page.IsVisible = !page.IsVisible;
    }
}
