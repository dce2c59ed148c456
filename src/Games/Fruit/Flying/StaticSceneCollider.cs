using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Ground that things come to rest on where they touch it.</summary>
public sealed class StaticSceneCollider : Component
{
    protected override void OnContact(in Contact contact) => contact.GameObject.Get<Body>()?.Sleep();
}
