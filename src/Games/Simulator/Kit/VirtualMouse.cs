using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Where the weapon points on the screen: it hovers over what can be pressed there, and a shot presses it.</summary>
// Before the back key, which would take the blank.
[Order(-1000)]
public sealed class VirtualMouse : MonoSingleton<VirtualMouse>
{
    private const string TacticalKey = "TacticalMode";
    private const float SnipeDepth = 50, PressedSeconds = 0.1f;

    private readonly PointerEvent m_pointerEvent = new();
    private readonly List<CanvasHit> hits = [];
    private Selectable? m_excluded; // was clicked just now, and has to be left first; null: none
    private Selectable? m_currentSelectable; // null: nothing is hovered
    private CanvasHit? m_currentRaycastResult; // how it was found; null: nothing was hovered yet
    private Action stopFollowing = static () => { };
    private bool m_TacticalMode;
    private Vector2 restingPos; // where it last hovered

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 screenPos { get; private set; }

    /// <summary>Looks at where the weapon points; null: the scene has none.</summary>
    public Camera? m_SnipeCamera { get; set; }

    /// <summary>The player wants no help: no crosshair is shown.</summary>
    public bool TacticalMode
    {
        get => m_TacticalMode;
        set
        {
            m_TacticalMode = value;
            Stage.Store.Set(TacticalKey, value ? 1 : 0);
        }
    }

    public override void InitManager()
    {
        stopFollowing = PlayerAim.First.Follow(turned: null, OnPositionUpdate);
        TacticalMode = Stage.Store.Whole(TacticalKey) == 1;
    }

    /// <summary>Whether a shot would press something.</summary>
    public bool IsSelectUIObject() => IsThere(m_currentSelectable);

    public void OnPositionUpdate(Vector2 position) => screenPos = position;

    /// <summary>A mouse that aims has clicked by itself, if there was something below it.</summary>
    public void OnShooting(float speed)
    {
        if (!WhoAims.Now.IsMouseInHand) Press();
    }

    protected override void OnFrame()
    {
        if (m_SnipeCamera.Alive() is { } scope && Camera.Main is { } eye)
            scope.Transform.LookAt(eye.ToWorld(new Vector3(screenPos, SnipeDepth)));
        if (!IsThere(m_currentSelectable)) Select(null, m_excluded);
        m_pointerEvent.Position = screenPos;
        if (IsPutDown()) hits.Clear();
        else Stage.Canvases.FindHits(restingPos = screenPos, hits);
        Hover();
        if (Stage.Input.Take(Key.Space)) Press();
    }

    protected override void OnDestroyed() => stopFollowing();

    /// <summary>A mouse at rest would mark a second button beside the one that the keys have come to.</summary>
    private bool IsPutDown()
        => WhoAims.Now.Hand == Hand.Mouse && Vector2.Distance(screenPos, restingPos) < 1
            && KeyBoardSelector.ins is { IsChoosing: true } keys && keys.Cursor != m_currentSelectable;

    private void Hover()
    {
        if (hits.Count == 0)
        {
            if (m_currentSelectable is not null || m_excluded is not null) Select(null, null);
            return;
        }

        foreach (var hit in hits)
        {
            if (hit.GameObject.GetAbove<Selectable>() is not { IsInteractable: true } control) continue;
            if (control == m_excluded || control == m_currentSelectable) return;
            Select(control, null);
            m_currentRaycastResult = hit;
            return;
        }
    }

    private void Press()
    {
        if (!IsThere(m_currentSelectable)) return;
        var control = m_currentSelectable!;
        if (control.GameObject.GetAbove<BaseUIView>() is { IsUnread: true }) return;
        if (control is IPointerClick)
        {
            Stage.Pointers.Deliver(control.GameObject, PointerAct.Press, m_pointerEvent);
            Stage.Pointers.Deliver(control.GameObject, PointerAct.Click, m_pointerEvent);
            var pressed = control.GameObject;
            Stage.Tweens.After(PressedSeconds, () => Stage.Pointers.Deliver(pressed, PointerAct.Release, m_pointerEvent))
                .Unscaled().On(this);
            Select(null, control);
        }
        else if (control is IDrag)
        {
            m_pointerEvent.PressHit = m_currentRaycastResult;
            Stage.Pointers.Deliver(control.GameObject, PointerAct.Drag, m_pointerEvent);
        }
    }

    private void Select(Selectable? control, Selectable? exclude)
    {
        m_excluded = exclude;
        if (m_currentSelectable is { } left) Stage.Pointers.Deliver(left.Alive()?.GameObject, PointerAct.Exit, m_pointerEvent);
        m_currentSelectable = control;
        if (control is null) return;
        // Whoever aims again needs no mark of the keys.
        KeyBoardSelector.ins?.Quit();
        Stage.Pointers.Deliver(control.GameObject, PointerAct.Enter, m_pointerEvent);
    }

    /// <summary>Screens that were put away are out of reach, with all that stands on them.</summary>
    private static bool IsThere(Selectable? control)
        => control is { IsRunning: true }
            && control.GameObject.GetAbove<BaseUIView>() is null or { ViewState: UIViewState.Visible };
}
