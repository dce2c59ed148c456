using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Selectable, IPointerClick
{
    public event Action? Clicked;

    /// <summary>For buttons that are written down with what they do.</summary>
    public Action OnClick { init => Clicked += value; }

    /// <summary>As if it had been clicked, whether it is interactable or not.</summary>
    public void Invoke() => Clicked.Tell();

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) Invoke();
    }
}
