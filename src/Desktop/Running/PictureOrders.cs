using Fletchwise.Engine.Logging;
using Raylib_cs;

namespace Fletchwise.Desktop.Running;

/// <summary>Pictures of the window that were ordered for certain moments.</summary>
internal sealed class PictureOrders(IEnumerable<(double Seconds, string File)> orders, Log log)
{
    private readonly Queue<(double Seconds, string File)> waiting = new(orders.OrderBy(order => order.Seconds));

    /// <summary>To be called when a picture is complete and not yet shown.</summary>
    public void Take(double seconds)
    {
        while (waiting.TryPeek(out var order) && order.Seconds <= seconds)
        {
            waiting.Dequeue();
            Rlgl.DrawRenderBatchActive();
            var picture = Raylib.LoadImageFromScreen();
            if (!Raylib.ExportImage(picture, order.File)) log.Error($"The picture could not be written to '{order.File}'.");
            Raylib.UnloadImage(picture);
        }
    }
}
