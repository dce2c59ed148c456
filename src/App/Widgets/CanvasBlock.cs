using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Widgets;

/// <summary>Of all canvases that carry one, only the topmost take hits.</summary>
public sealed class CanvasBlock : Component
{
    private static readonly Slot<List<CanvasBlock>> blocks = new(static () => []);

    [NotCopied] private bool hasBan;
    [NotCopied] private bool valueBeforeBan;

    private static List<CanvasBlock> canvasBlocks => blocks.Value;

    private Canvas Canvas => Need<Canvas>();

    protected override void OnEnabled()
    {
        canvasBlocks.Add(this);
        Refresh();
    }

    protected override void OnDisabled()
    {
        canvasBlocks.Remove(this);
        Refresh();
    }

    private static void Refresh()
    {
        if (canvasBlocks.Count == 0) return;
        var top = canvasBlocks.Max(block => block.Canvas.SortOrder);
        foreach (var block in canvasBlocks)
            if (block.Canvas.SortOrder == top) block.resume();
            else block.ban();
    }

    private void ban()
    {
        if (hasBan) return;
        hasBan = true;
        valueBeforeBan = Canvas.TakesHits;
        Canvas.TakesHits = false;
    }

    private void resume()
    {
        if (!hasBan) return;
        hasBan = false;
        Canvas.TakesHits = valueBeforeBan;
    }
}
