using System.Numerics;

namespace Fletchwise.Engine.Scenes;

/// <summary>Something that scenes make many of. Its builder stands for a stored object.</summary>
public sealed class Template(string path, Func<GameObject> build)
{
    /// <summary>Constant and unique for the run, among objects too.</summary>
    public int Id { get; } = Living.NewId();

    public string Path { get; } = path;

    /// <summary>The last part of its path.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Under a parent, the copy keeps the local pose that the template gives it.</summary>
    public GameObject Make(Transform? parent = null) => Stage.Current.Build(() =>
    {
        var copy = build();
        copy.Name += "(Clone)";
        if (parent is not null) copy.Transform.SetParent(parent, keepWorldPose: false);
        return copy;
    });

    public GameObject Make(Vector3 position, Quaternion rotation, Transform? parent = null) => Stage.Current.Build(() =>
    {
        var copy = Make(parent);
        copy.Transform.Position = position;
        copy.Transform.Rotation = rotation;
        return copy;
    });
}
