using Fletchwise.Engine.Controls;

namespace Fletchwise.Engine.Canvases;

/// <summary>Fades a whole branch, and lets pointers through it.</summary>
public sealed class CanvasGroup : CanvasPart
{
    private bool isInteractable = true;

    public float Alpha { get; set; } = 1;

    /// <summary>Whether it stays as it is while all around it fades.</summary>
    public bool KeepsAlpha { get; set; }

    /// <summary>Whether anything from here on can be hit.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Whether the controls from here on can be used; they cover what lies beneath all the same.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            isInteractable = value;
            if (!IsAttached) return;
            foreach (var control in GameObject.GetAllBelow<Selectable>()) control.Settle();
        }
    }

    internal override void Join(ref Branch branch)
    {
        branch.Alpha = (KeepsAlpha ? 1 : branch.Alpha) * Math.Clamp(Alpha, 0, 1);
        branch.TakesHits &= TakesHits;
    }
}
