using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Pointing;

/// <summary>
/// Follows one finger, from the first that touches until it is lifted; a second one is nobody's business.
/// Its owner updates it each frame.
/// </summary>
public sealed class TouchChecker
{
    private bool m_hasTouch;
    private int m_touchID;
    private bool m_isTouchOnUI;

    // Told the finger, and whether it is over something on a canvas.
    public Action<Touch, bool>? onBegan;
    public Action<Touch, bool>? onMoved;

    /// <summary>Told whether the finger was over something when it last moved.</summary>
    public Action<Touch, bool>? onEnded;

    public void Update()
    {
        var stage = Stage.Current;
        var touches = stage.Input.Touches;
        if (!m_hasTouch && touches is [{ Phase: TouchPhase.Began } first, ..]) (m_hasTouch, m_touchID) = (true, first.FingerId);
        if (!m_hasTouch) return;

        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].FingerId != m_touchID) continue;
            Follow(touches[i], stage.Pointers.IsOverCanvas(m_touchID));
            return;
        }

        m_hasTouch = false;
    }

    private void Follow(Touch touch, bool isOnUI)
    {
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                m_isTouchOnUI = isOnUI;
                onBegan?.Invoke(touch, isOnUI);
                break;
            case TouchPhase.Moved:
                m_isTouchOnUI = isOnUI;
                onMoved?.Invoke(touch, isOnUI);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                m_hasTouch = false;
                onEnded?.Invoke(touch, m_isTouchOnUI);
                break;
        }
    }
}
