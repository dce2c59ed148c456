using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Scenes;

/// <summary>A place in the tree and in the world. Every change shows at once in all below it.</summary>
public class Transform : Living
{
    private readonly List<Transform> children = [];
    private GameObject? owner;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    private bool isStale = true;
    private Matrix4x4 world = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;

    /// <summary>Raised once for all changes until somebody reads the world pose again.</summary>
    internal event Action? Moved;

    public GameObject GameObject => owner ?? throw new InvalidOperationException("This transform belongs to no object yet.");

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => children;

    public Transform Root => Parent is null ? this : Parent.Root;

    /// <summary>As <see cref="Children"/>, for those who walk whole trees every frame.</summary>
    internal List<Transform> ChildList => children;

    /// <summary>Grows with every change of the world pose: lets others keep what they worked out from it.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => PlaceInParent(localPosition);
        set
        {
            localPosition = FromPlaceInParent(value);
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Touch();
        }
    }

    /// <summary>In degrees, each from 0 up to 360.</summary>
    public Vector3 LocalEuler
    {
        get => LocalRotation.ToEuler();
        set => LocalRotation = Maths.Rotation.Euler(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Conjugate(Parent.Rotation) * value;
    }

    public Vector3 Euler
    {
        get => Rotation.ToEuler();
        set => Rotation = Maths.Rotation.Euler(value);
    }

    /// <summary>The size in the world, as far as one size for each axis can tell it.</summary>
    public Vector3 Scale
    {
        get
        {
            var m = World;
            var turned = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(worldRotation));
            m.Translation = Vector3.Zero;
            m *= turned;
            return new Vector3(m.M11, m.M22, m.M33);
        }
    }

    public Vector3 Forward => Rotation.Times(Vector3.UnitZ);
    public Vector3 Right => Rotation.Times(Vector3.UnitX);
    public Vector3 Up => Rotation.Times(Vector3.UnitY);

    /// <summary>From local to world, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            Refresh();
            return world;
        }
    }

    public int Index
    {
        get => (Parent?.children ?? GameObject.Scene.RootTransforms).IndexOf(this);
        set
        {
            var siblings = Parent?.children ?? GameObject.Scene.RootTransforms;
            // What was destroyed has left them, and stays away.
            if (!siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>Its names from the root, for messages.</summary>
    public string Path => Parent is null ? GameObject.Name : $"{Parent.Path}/{GameObject.Name}";

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || IsDestroyed) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"'{GameObject.Name}' can't stand below itself.");

        var (position, rotation, scale) = keepWorldPose ? (Position, Rotation, Scale) : default;

        var gameObject = GameObject;
        if (Parent is null) gameObject.OwnScene?.Leave(gameObject);
        else Parent.children.Remove(this);

        var scene = parent is null ? gameObject.Stage.Scenes.Of(Parent!) : null;
        Parent = parent;
        if (parent is null) scene!.Take(gameObject);
        else parent.children.Add(this);

        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
        }

        Touch();
        gameObject.Stage.Lifecycle.Settle(gameObject);
    }

    /// <summary>A child by name or path, inactive ones included; the names may hold blanks and brackets.</summary>
    public Transform? Find(string path)
    {
        foreach (var child in children)
        {
            var name = child.GameObject.Name;
            if (path == name) return child;
            if (path.Length > name.Length && path[name.Length] == '/' && path.StartsWith(name, StringComparison.Ordinal)
                && child.Find(path[(name.Length + 1)..]) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>The object itself and all below it at this moment, depth first.</summary>
    public List<GameObject> Tree()
    {
        var tree = new List<GameObject>();
        AddTo(tree);
        return tree;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>Survives sizes of 0: what has no extent comes back as 0.</summary>
    public Vector3 ToLocal(Vector3 position)
    {
        var p = (Parent?.ToLocal(position) ?? position) - LocalPosition;
        p = Quaternion.Conjugate(LocalRotation).Times(p);
        return new Vector3(Divide(p.X, localScale.X), Divide(p.Y, localScale.Y), Divide(p.Z, localScale.Z));
    }

    public Vector3 ToWorldDirection(Vector3 local) => Rotation.Times(local);

    public Vector3 ToLocalDirection(Vector3 direction) => Quaternion.Conjugate(Rotation).Times(direction);

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    public void LookAt(Vector3 point, Vector3 up)
    {
        if (!point.IsSame(Position)) Rotation = Maths.Rotation.Look(point - Position, up);
    }

    /// <summary>Turns about the object's own axes.</summary>
    public void Turn(Vector3 degrees) => LocalRotation *= Maths.Rotation.Euler(degrees);

    /// <summary>Turns about an axis of the world through the object.</summary>
    public void TurnAbout(Vector3 axis, float degrees) => Rotation = Maths.Rotation.Turn(axis.Unit(), degrees) * Rotation;

    /// <summary>Carries the object round a point of the world.</summary>
    public void TurnAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Maths.Rotation.Turn(axis.Unit(), degrees);
        Position = point + turn.Times(Position - point);
        Rotation = turn * Rotation;
    }

    /// <summary>Local pose and size as numbers, without a look at the parents.</summary>
    public virtual void TakeLocalPose(Transform other)
    {
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localScale = other.localScale;
        Touch();
    }

    /// <summary>The local position as it is kept: for a rectangle, what it is apart from its anchors.</summary>
    protected Vector3 StoredPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Touch();
        }
    }

    /// <summary>Says that the pose of this transform and of all below it has to be worked out again.</summary>
    protected void Touch()
    {
        if (isStale) return;
        isStale = true;
        Version++;
        Moved?.Invoke();
        foreach (var child in children) child.Touch();
    }

    /// <summary>Where a rectangle works out its place from its parent's size; others stand where they were put.</summary>
    protected virtual Vector3 PlaceInParent(Vector3 stored) => stored;

    protected virtual Vector3 FromPlaceInParent(Vector3 place) => place;

    internal void AttachTo(GameObject gameObject)
    {
        if (owner is not null) throw new InvalidOperationException("A transform belongs to one object.");
        owner = gameObject;
    }

    internal void ForgetChild(Transform child) => children.Remove(child);

    private void AddTo(List<GameObject> tree)
    {
        tree.Add(GameObject);
        foreach (var child in children) child.AddTo(tree);
    }

    private static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    private void Refresh()
    {
        if (!isStale) return;
        isStale = false;

        world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        world.Translation = LocalPosition;
        worldRotation = localRotation;
        if (Parent is null) return;

        world *= Parent.World;
        worldRotation = Quaternion.Normalize(Parent.Rotation * localRotation);
    }
}
