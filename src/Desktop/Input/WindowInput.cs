using System.Numerics;
using System.Text;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Raylib_cs;
using MouseButton = Fletchwise.Engine.Input.MouseButton;

namespace Fletchwise.Desktop.Input;

/// <summary>Hands mouse and keyboard of the window to the game. Here, and only here, y turns from downwards to upwards.</summary>
internal static class WindowInput
{
    private static readonly (KeyboardKey Window, Key Game)[] Keys =
        [
            .. Named(),
            .. Row(KeyboardKey.A, Key.A, 26), .. Row(KeyboardKey.Zero, Key.Digit0, 10), .. Row(KeyboardKey.F1, Key.F1, 12),
        ];

    private static readonly (Raylib_cs.MouseButton Window, MouseButton Game)[] Buttons =
    [
        (Raylib_cs.MouseButton.Left, MouseButton.Left),
        (Raylib_cs.MouseButton.Right, MouseButton.Right),
        (Raylib_cs.MouseButton.Middle, MouseButton.Middle),
    ];

    public static void Read(PlayerInput input, Screen screen)
    {
        // A mouse that rests leaves the pointer to whoever else moves it. On Windows, what is folded away has no size.
        if (Raylib.GetMouseDelta() != Vector2.Zero && Raylib.GetScreenWidth() > 0)
        {
            var mouse = Raylib.GetMousePosition();
            var window = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            var pixels = mouse * new Vector2(screen.Width, screen.Height) / window;
            input.Move(pixels with { Y = screen.Height - pixels.Y });
        }

        if (Raylib.GetMouseWheelMove() is var notches and not 0) input.TurnWheel(notches);

        foreach (var (window, game) in Buttons)
        {
            if (Raylib.IsMouseButtonPressed(window)) input.Press(game);
            if (Raylib.IsMouseButtonReleased(window)) input.Release(game);
        }

        foreach (var (window, game) in Keys)
            if (Raylib.IsKeyReleased(window))
                input.Release(game);

        // A short press can end before the next frame looks: it is known only from here.
        while (Raylib.GetKeyPressed() is var pressed and not 0)
            foreach (var (window, game) in Keys)
                if ((int)window == pressed)
                {
                    input.Press(game);
                    if (!Raylib.IsKeyDown(window)) input.Release(game);
                }

        while (Raylib.GetCharPressed() is var letter and not 0)
            if (Rune.TryCreate(letter, out var rune))
                input.Type(rune.ToString());
    }

    private static (KeyboardKey, Key)[] Named() =>
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Enter, Key.Return), (KeyboardKey.KpEnter, Key.KeypadEnter),
        (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.LeftControl, Key.LeftControl), (KeyboardKey.RightControl, Key.RightControl),
        (KeyboardKey.LeftShift, Key.LeftShift), (KeyboardKey.RightShift, Key.RightShift),
        (KeyboardKey.LeftAlt, Key.LeftAlt), (KeyboardKey.RightAlt, Key.RightAlt),
    ];

    private static IEnumerable<(KeyboardKey, Key)> Row(KeyboardKey window, Key game, int count)
        => Enumerable.Range(0, count).Select(i => (window + i, game + i));
}
