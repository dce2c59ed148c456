using System.Numerics;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Weapon;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Shows where the weapon points: a ring over screens, and in a drill what that drill aims with.</summary>
public sealed class CursorUIView : BaseUIView
{
    private const float SamePlacePixels = 3, RecoilShare = 0.35f;

    private readonly Sight ring = new RingSight(), cross = new CrossSight(), scope = new ScopeSight();
    private readonly Area pointer = new() { Name = "Pointer", Width = 0, Height = 0, Place = Place.At(Alignment.MiddleCenter) };
    private Sight? current; // null: nothing was asked for yet
    private CursorType type;

    protected override bool HasWayBack => false;

    protected override Element Build() => new Area { Children = [pointer] };

    protected internal override void InitUIObjects()
    {
        Need<Canvas>().TakesHits = false;
        foreach (var sight in (Sight[])[ring, cross, scope]) pointer.Add(sight);
        // Messages and invitations lie over the room's own screens, and are shot, too.
        ring.GameObject.Add(new Canvas { OverridesOrder = true, SortOrder = PointerTemplate.SortOrder, TakesHits = false });
    }

    protected override void UpdateArguments(object?[] args)
    {
        if (args.FirstOrDefault() is CursorType wanted) type = wanted;
    }

    protected override void UpdateViewCallBack() => Show(type);

    protected override void OnFrame()
    {
        if (TrainTaskLoader.Present?.CurTrainHandle is { IsRunning: true, IsPause: false } drill)
            Show(VirtualMouse.GetInstance().IsSelectUIObject() ? CursorType.UICursor : drill.TrainInfo.cursorType);
    }

    protected override void OnAfterFrame()
    {
        var at = VirtualMouse.GetInstance().screenPos;
        if (pointer.Rect.Parent is RectTransform area && area.TryToLocal(at, null, out var local))
            pointer.Rect.AnchoredPosition = local - area.Rect.Centre;
        // Whoever shoots looks here, not at the weapon.
        var size = 1 + RecoilShare * (HeldWeapon.Present?.Recoil ?? 0);
        if (pointer.Transform.LocalScale.X != size) pointer.Transform.LocalScale = new(size);
        // The mouse aims for the weapon: one pointer is enough.
        if (Vector2.Distance(Stage.Input.Pointer, at) < SamePlacePixels) Stage.Screen.ShowsMousePointer = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Stage.Screen.ShowsMousePointer = true;
    }

    private void Show(CursorType wanted)
    {
        var next = wanted switch
        {
            CursorType.UICursor => ring,
            CursorType.DefaultCursor => cross,
            CursorType.SnipeCursor => scope,
            _ => current,
        };
        if (next != current && current is not null) current.IsVisible = false;
        current = next;
        // Whoever trains tactically aims without it.
        var isShown = next != cross || !VirtualMouse.GetInstance().TacticalMode;
        if (next is not null && next.IsVisible != isShown) next.IsVisible = isShown;
    }
}
