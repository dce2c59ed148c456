using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>The trees to which pheasants fly: one for each child, whose size is that of the tree.</summary>
public sealed class TreeAreaRecorder : Component
{
    private AreaInfo[]? areaInfos; // null: nobody has asked yet

    public int areaInfoLen => getAreaInfos().Length;

    public AreaInfo getValidAreaInfo(int childIndex) => getAreaInfos()[childIndex];

    public AreaInfo[] getAreaInfos() => areaInfos ??= [.. Transform.Children.Select(static child => new AreaInfo(child))];

    public sealed class AreaInfo(Transform tree)
    {
        public Vector3 position { get; } = tree.Position;

        public float radius { get; } = MathF.Max(MathF.Abs(tree.Scale.X), MathF.Abs(tree.Scale.Z)) / 2;

        /// <summary>The bird that has landed there; null: none has</summary>
        public object? occupy { get; set; }

        public float distanceInHorizontal(Vector3 pos) => Bearings.LevelDistance(position, pos);
    }
}
