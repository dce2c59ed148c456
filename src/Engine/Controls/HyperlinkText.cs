using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>A text with links to tap, written <c>&lt;a href=target&gt;words&lt;/a&gt;</c>.</summary>
public sealed class HyperlinkText : TextGraphic, IPointerClick
{
    /// <summary>Hears the target of the link.</summary>
    public event Action<string>? onClickHref;

    protected override Color? LinkColor => "#1B6FB5";

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Rect.TryToLocal(pointer.Position, Canvas?.Viewer, out var point) && LinkAt(point) is { } target)
            onClickHref.Tell(target);
    }
}
