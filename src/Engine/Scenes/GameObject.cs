using System.Numerics;

namespace Fletchwise.Engine.Scenes;

/// <summary>A named thing in a scene: a place in the tree, and the components that make it what it is.</summary>
public sealed class GameObject : Living
{
    private readonly List<Component> components = [];
    private bool isSwitchedOn = true;

    /// <summary>Stands in the active scene until it gets a parent.</summary>
    public GameObject(string name = "Object", Transform? transform = null)
    {
        Name = name;
        Stage = Stage.Current;
        Transform = transform ?? new Transform();
        Transform.AttachTo(this);
        IsActive = true;
        Stage.Lifecycle.Begin(this);
    }

    public Stage Stage { get; }

    public Transform Transform { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>See <see cref="Layers"/>.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var component in components) component.OnLayerChanged();
        }
    }

    /// <summary>The scene it belongs to.</summary>
    public Scene Scene
        => Transform.Root.GameObject.OwnScene ?? throw new InvalidOperationException($"'{Name}' has left its scene.");

    public IReadOnlyList<Component> Components => components;

    internal List<Component> ComponentList => components;

    /// <summary>Its own switch; see <see cref="IsActive"/>.</summary>
    public bool IsSwitchedOn
    {
        get => isSwitchedOn;
        set
        {
            if (isSwitchedOn == value) return;
            isSwitchedOn = value;
            Stage.Lifecycle.Settle(this);
        }
    }

    /// <summary>Switched on, and all above it too.</summary>
    public bool IsActive { get; internal set; }

    // Only roots know their scene: all below follow them.
    internal Scene? OwnScene { get; set; }

    // For trees written as nested initialisers.
    public GameObject[] Children
    {
        init { foreach (var child in value) child.Transform.SetParent(Transform, keepWorldPose: false); }
    }

    public Component[] With { init { foreach (var component in value) Add(component); } }
    public Vector3 At { init => Transform.LocalPosition = value; }
    public Vector3 Turned { init => Transform.LocalEuler = value; }
    public Vector3 Scaled { init => Transform.LocalScale = value; }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.AttachTo(this);
        components.Add(component);
        Stage.Lifecycle.Begin(component);
        return component;
    }

    /// <summary>The first component of this kind on the object itself.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return Transform as T;
    }

    public T Need<T>() where T : class
        => Get<T>() ?? throw new InvalidOperationException($"'{Transform.Path}' has no {typeof(T).Name}.");

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>On the object or below it at any depth, inactive ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in Transform.Children)
            if (child.GameObject.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>As they are at this moment: what is done to one of them doesn't disturb the list.</summary>
    public List<T> GetAllBelow<T>() where T : class
    {
        var found = new List<T>();
        foreach (var gameObject in Transform.Tree()) gameObject.Collect(found);
        return found;
    }

    /// <summary>On the object or the nearest one above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var place = Transform; place is not null; place = place.Parent)
            if (place.GameObject.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>A child by name or by a path such as "Title/Item (1)", inactive ones included.</summary>
    public GameObject? Find(string path) => Transform.Find(path)?.GameObject;

    public GameObject NeedChild(string path)
        => Find(path) ?? throw new InvalidOperationException($"'{Transform.Path}' has no child '{path}'.");

    /// <summary>Survives scene changes, with everything under it.</summary>
    public void Persist()
    {
        Transform.SetParent(null, keepWorldPose: true);
        Stage.Scenes.Persistent.Take(this);
    }

    /// <summary>
    /// The object as it is now, with all below it. References inside the tree point into the copy;
    /// listeners added by code stay behind.
    /// </summary>
    public GameObject Copy(Transform? parent = null) => Copier.Copy(this, parent);

    public void Destroy(float afterSeconds = 0) => Stage.Lifecycle.Destroy(this, afterSeconds);

    public override string ToString() => Name;

    internal void Remove(Component component) => components.Remove(component);

    internal void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T wanted)
                found.Add(wanted);
    }
}
