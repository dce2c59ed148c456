using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;

namespace DuckHunter;

/// <summary>A line for the player, there for some seconds.</summary>
public sealed class TextArclumeTip : Section
{
    private const float SecondsToRead = 3;

    private static readonly Slot<TextArclumeTip?> sole = new(static () => null);

    private readonly Toast line = new() { IsVisible = false };
    private Tween? hiding; // null: nothing was said yet

    /// <summary>Does nothing where no ducks are hunted.</summary>
    public static void Show(string text) => sole.Value?.Say(text);

    protected override Element Build() => line;

    protected override void OnCreated() => sole.Value = this;

    private void Say(string text)
    {
        line.Text = text;
        line.IsVisible = true;
        hiding?.Kill();
        hiding = After(SecondsToRead, () => line.IsVisible = false);
    }
}
