using Fletchwise.Engine.Scenes;

namespace HyperspaceGame;

/// <summary>Takes its object away after some seconds.</summary>
public sealed class CountDown : Component
{
    public float time { get; init; } = 1;

    protected override void OnEnabled() => GameObject.Destroy(time);
}
