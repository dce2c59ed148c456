/*
 * Saves the window as PNG files at ordered times. The caller asks AreDue whether a picture is
 * wanted and calls Take once it is drawn; Take then works off all orders that are due.
 */
using System.Runtime.InteropServices;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Texture = Fletchwise.Engine.Rendering.Texture;

namespace Fletchwise.Desktop.Running;

/// <summary>Pictures of the window that were ordered for certain moments.</summary>
internal sealed class PictureOrders(IEnumerable<(double Seconds, string File)> orders, Log log)
{
    private readonly Queue<(double Seconds, string File)> waiting = new(orders.OrderBy(order => order.Seconds));

    /// <summary>
    /// The queue is sorted by time, so its front alone decides.
    /// </summary>
    public bool AreDue(double seconds) => waiting.TryPeek(out var order) && order.Seconds <= seconds;

    /// <summary>To be called when a picture is complete and not yet shown.</summary>
    public void Take(double seconds)
    {
        while (AreDue(seconds))
        {
            // Taken out before writing, so an order that fails is logged once and not tried again.
            var order = waiting.Dequeue();
            try
            {
                File.WriteAllBytes(order.File, TakePicture().ToPng());
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                log.Error($"The picture '{order.File}' can't be written: {failure.Message}");
            }
        }
    }

    private static unsafe Texture TakePicture()
    {
        var image = Raylib.LoadImageFromScreen();
        var fromTop = MemoryMarshal.Cast<byte, Tint>(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4));
        var texture = new Texture(image.Width, image.Height);
        // The screen's rows start at the top, the texture's at the bottom: with 720 rows, row 0
        // goes to 719.
        for (var y = 0; y < image.Height; y++)
            fromTop.Slice(y * image.Width, image.Width).CopyTo(texture.Pixels[((image.Height - 1 - y) * image.Width)..]);
        // The span points into this image's memory, so it is released only after the copying.
        Raylib.UnloadImage(image);
        return texture;
    }
}
