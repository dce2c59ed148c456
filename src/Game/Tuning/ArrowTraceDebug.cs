/*
 * Records the flight of the last arrow and shows it on request through a second camera beside the
 * path. Follow begins a new recording at a shot, OnAfterFrame adds points during the flight, and
 * Toggle chooses between Look and Leave. The field view is the state: while it is set, a new shot
 * doesn't replace the recording. Look pauses time counting and hides the crosshair; Leave undoes
 * both, so OnDestroyed calls it if somebody still looks.
 */
using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Game.Tuning;

/// <summary>The way of the last arrow, seen from the side while the game's time rests.</summary>
public sealed class ArrowTraceDebug : Component
{
    public const float HeightStep = 3, Middle = 0.5f;
    private const int Most = 1000;
    private const float GapMeters = 0.1f, AsideMeters = 6, OverAllDepth = 100, PointShare = 0.014f;

    private static readonly Slot<float> height = new(static () => 12);

    private readonly List<Vector3> tracePoints = [];
    private Arrow? arrow; // null: none was shot yet
    private GameObject? view, points; // null: nobody looks
    private bool crossHairIsOpen;

    /// <summary>Somebody looks.</summary>
    public bool isValid => view is not null;

    /// <summary>How much of the world is seen, in metres; it holds for the next game, too.</summary>
    private static ref float Height => ref height.Value;

    public void Toggle()
    {
        // Two points are the least that give the path a direction, which MoveTo needs to find its
        // side.
        if (isValid) Leave();
        else if (tracePoints.Count > 1) Look();
    }

    public void ChangeHeight(float meters)
    {
        // HeightStep is also the floor: 12 goes down to 9, 6 and 3 and stays there. The value is
        // kept even if no camera is open to take it.
        Height = MathF.Max(HeightStep, Height + meters);
        if (view?.Get<Camera>() is { } camera) camera.FlatHeight = Height;
    }

    /// <param name="share">0: where it was shot; 1: where it ended</param>
    public void MoveTo(float share)
    {
        if (view is null) return;
        var (first, last) = (tracePoints[0], tracePoints[^1]);
        // The cross product with the up axis is level and at right angles to the path. For a
        // flight along +Z it is +X, so the camera stands 6 m to that side.
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, last - first));
        var centre = Vector3.Lerp(first, last, share);
        view.Transform.Position = centre + aside * AsideMeters;
        view.Transform.LookAt(centre);
    }

    protected override void OnCreated() => GameEventCenter.ins.onFletchwiseShootOut += Follow;

    protected override void OnAfterFrame()
    {
        if (arrow is not { IsDestroyed: false, isHit: false } || tracePoints.Count == Most) return;
        var place = arrow.Transform.Position;
        // Points closer than 0.1 m to the last one are left out, so a resting arrow adds none. A
        // full list of 1000 thus covers at least 99.9 m.
        if (tracePoints.Count == 0 || Vector3.Distance(tracePoints[^1], place) > GapMeters) tracePoints.Add(place);
    }

    protected override void OnDestroyed()
    {
        GameEventCenter.ins.onFletchwiseShootOut -= Follow;
        if (isValid) Leave();
    }

    private void Follow(Component? bow, Component? shot)
    {
        if (shot is not Arrow next || isValid) return;
        arrow = next;
        tracePoints.Clear();
    }

    private void Look()
    {
        GameMgr.ins?.gameMode?.PauseTimeCounting(this);
        crossHairIsOpen = CrossHair.ins?.GetOpen() == true;
        CrossHair.ins?.SetOpen(false);
        var mesh = new MeshBuilder { Glow = 1 };
        // The boxes grow with the visible height: at 12 m the factor gives 0.168. They are built
        // once for each look, and ChangeHeight leaves them as they are.
        foreach (var point in tracePoints) mesh.Box(point, new(Height * PointShare), "#E23B3B");
        view = new GameObject(nameof(ArrowTraceDebug))
        {
            With = [new Camera { FlatHeight = Height, Depth = OverAllDepth }],
        };
        points = new GameObject("TracePoints")
        {
            With = [new MeshRenderer(mesh.ToMesh(), Surfaces.Solid()) { CastsShadow = false }],
        };
        // This must follow the assignment of view, as MoveTo returns at once while that is null.
        MoveTo(Middle);
    }

    private void Leave()
    {
        view?.Destroy();
        points?.Destroy();
        view = points = null;
        CrossHair.ins?.SetOpen(crossHairIsOpen);
        GameMgr.ins?.gameMode?.ResumeTimeCounting(this);
    }
}
