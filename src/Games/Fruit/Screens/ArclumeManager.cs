using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Hands on what a player wants of the controller.</summary>
public sealed class ArclumeManager : Component
{
    public void ResetAim() => Get<KdFruitMaster>()?.ResetAim();
}
