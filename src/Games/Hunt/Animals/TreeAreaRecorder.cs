using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>The trees to which pheasants fly: one for each child, whose size is that of the tree.</summary>
public sealed class TreeAreaRecorder : Component
{
    private AreaInfo[] areaInfos = [];
    private bool inited;

    public int areaInfoLen => areaInfos.Length;

    /// <summary>Measures the trees at the first call; whoever has landed there stays.</summary>
    public TreeAreaRecorder InitAndGet()
    {
        if (inited) return this;
        inited = true;
        areaInfos = [.. Transform.Children.Select(static child => new AreaInfo(child))];
        return this;
    }

    public AreaInfo getValidAreaInfo(int childIndex) => areaInfos[childIndex];

    public AreaInfo[] getAreaInfos() => areaInfos;

    /// <summary>The first ones, to be put into another order.</summary>
    public AreaInfo[] copyAreaInfos(int len) => areaInfos[..Math.Min(len, areaInfoLen)];

    public sealed class AreaInfo(Transform tree)
    {
        public Transform transform { get; } = tree;

        public Vector3 position { get; } = tree.Position;

        public float radius { get; } = MathF.Max(MathF.Abs(tree.Scale.X), MathF.Abs(tree.Scale.Z)) / 2;

        public float height { get; } = tree.Scale.Y / 2;

        /// <summary>The least comes first.</summary>
        public float teamCompareValue { get; set; }

        /// <summary>The bird that has landed there; null: none has</summary>
        public object? occupy { get; set; }

        public float distanceInHorizontal(Vector3 pos) => Bearings.LevelDistance(position, pos);
    }
}
