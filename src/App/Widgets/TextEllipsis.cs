using Fletchwise.Engine.Canvases;

namespace Fletchwise.App.Widgets;

public static class TextEllipsis
{
    /// <summary>Shows as much of a text as the element has room for.</summary>
    public static void SetTextWithEllipsis(TextGraphic textComponent, string value)
    {
        var shown = textComponent.CountThatFits(value);
        textComponent.Content = shown > 0 && shown < value.Length ? Cut(textComponent, value, shown - 1) : value;
    }

    private static string Cut(TextGraphic textComponent, string value, int length)
    {
        var cut = value[..length] + "…";
        // Dots that are wider than the letter they stand for would slip into a line that nobody sees.
        return length > 0 && textComponent.CountThatFits(cut) < cut.Length ? Cut(textComponent, value, length - 1) : cut;
    }
}
