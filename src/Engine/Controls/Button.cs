using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Selectable, IPointerClick
{
    private Action? clicked;

    public event Action Clicked { add => clicked += value; remove => clicked -= value; }

    /// <summary>For buttons that are written down with what they do.</summary>
    public Action OnClick { init => clicked += value; }

    /// <summary>As if it had been clicked, whether it is interactable or not.</summary>
    public void Invoke() => clicked.Tell();

    public void RemoveAllListeners() => clicked = null;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable) Invoke();
    }
}
