using Fletchwise.Engine.Input;
using Raylib_cs;

namespace Fletchwise.Desktop.Input;

/// <summary>The clipboard of the system, which may hold a picture, or nothing.</summary>
internal sealed class WindowClipboard : IClipboard
{
    public string Text { get => Raylib.GetClipboardText_() ?? ""; set => Raylib.SetClipboardText(value); }
}
