using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// Goes through all canvases as they stand at this moment and notes who is to be laid out, drawn and hit. It is cheap enough
/// to be done afresh each time, so nobody has to report what was switched on, moved or destroyed.
/// </summary>
internal sealed class CanvasWalk
{
    private bool isForLayout;

    /// <summary>The canvases that are drawn one over the other, lowest first.</summary>
    public List<Canvas> Heads { get; } = [];

    /// <summary>Parents before their children.</summary>
    public List<LayoutPart> Layouts { get; } = [];

    public void Run(List<Canvas> canvases)
    {
        Heads.Clear();
        Layouts.Clear();
        foreach (var canvas in canvases)
            if (canvas.GameObject.IsActive && !canvas.IsDestroyed && canvas.Root == canvas)
                Enter(canvas.Transform, new Branch(this));

        Heads.Sort(static (a, b) =>
        {
            var order = (a.Root.Kind == CanvasKind.Overlay).CompareTo(b.Root.Kind == CanvasKind.Overlay);
            if (order == 0) order = a.LayerIndex.CompareTo(b.LayerIndex);
            if (order == 0) order = a.SortOrder.CompareTo(b.SortOrder);
            return order != 0 ? order : a.WalkIndex.CompareTo(b.WalkIndex);
        });
    }

    /// <summary>Notes only who lays out this branch.</summary>
    public void Run(Transform branch)
    {
        Layouts.Clear();
        isForLayout = true;
        Enter(branch, new Branch(this));
        isForLayout = false;
    }

    public void Add(Canvas head)
    {
        if (isForLayout) return;
        head.WalkIndex = Heads.Count;
        head.Picture.Begin();
        Heads.Add(head);
    }

    private void Enter(Transform transform, Branch branch)
    {
        var gameObject = transform.GameObject;
        if (!gameObject.IsActive) return;

        branch.OwnLayouts = Layouts.Count;
        branch.HasGraphics = false;
        var outerClip = branch.Clip;

        var components = gameObject.ComponentList;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is CanvasPart part && (part.Enabled || part is Canvas))
                part.Join(ref branch);
        if (branch.IsHidden) return;

        if (branch.HasGraphics && branch.Head is { } head)
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Graphic { Enabled: true } graphic)
                    head.Picture.Add(new DrawnGraphic(graphic, outerClip, branch.Alpha, branch.Scale, branch.TakesHits));

        var children = transform.ChildList;
        for (var i = 0; i < children.Count; i++) Enter(children[i], branch);
    }
}
