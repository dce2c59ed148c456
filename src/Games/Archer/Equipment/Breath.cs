using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>An archer's hands rise and fall a little, however still they are held. The aim doesn't.</summary>
internal sealed class Breath : Component
{
    private static readonly Vector3 reach = new(0.0016f, 0.0035f, 0);

    private Vector3 rest;

    protected override void OnCreated() => rest = Transform.LocalPosition;

    protected override void OnFrame()
    {
        var seconds = (float)(Clock.GameSeconds % 1000);
        Transform.LocalPosition = rest + reach * new Vector3(MathF.Sin(seconds * 0.9f), MathF.Sin(seconds * 1.7f), 0);
    }
}
