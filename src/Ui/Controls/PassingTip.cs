using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Controls;

/// <summary>A message in a game, which fades in, stays for a while and fades out.</summary>
public sealed class PassingTip : Element
{
    private const float FadeSeconds = 0.5f;

    private readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    private readonly Toast toast = new() { Name = "Toast" };
    private Tween? running; // null: it was never needed

    /// <summary>By number or by key, in the language of the moment.</summary>
    public required Func<string> Words { get; init; }

    /// <summary>How long it is to be read.</summary>
    public required float Seconds { get; init; }

    public void Show()
    {
        toast.Text = Words();
        running?.Complete();
        running = Stage.Tweens.Storyboard()
            .Next(group.FadeTo(1, FadeSeconds))
            .Wait(Seconds)
            .Next(group.FadeTo(0, FadeSeconds))
            .On(this);
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(group);
        GameObject.Add(new HorizontalLayout { ControlChildWidth = true, ControlChildHeight = true });
        toast.Raise(Transform, surround with { Flow = Axis.Across });
    }
}
