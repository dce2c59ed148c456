using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Keeps its object at a point of an animal's head.</summary>
internal sealed class EyeShow(CreatureRenderer animal, Vector3 restingPoint) : Component
{
    protected override void OnAfterFrame() => Transform.Position = animal.Find("head", restingPoint);
}
