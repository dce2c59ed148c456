using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall;

/// <summary>All particles on an object and below it, as one effect. An object that is off has never played.</summary>
internal static class Effect
{
    public static void Play(this Transform effect)
    {
        // Whatever turns active plays by itself.
        if (!effect.GameObject.IsSwitchedOn) effect.GameObject.IsSwitchedOn = true;
        else Each(effect, static particles => particles.Play());
    }

    /// <summary>What flies already flies on.</summary>
    public static void Stop(this Transform effect) => Each(effect, static particles => particles.Stop());

    public static void Clear(this Transform effect) => effect.GameObject.IsSwitchedOn = false;

    private static void Each(Transform effect, Action<Particles> act)
    {
        foreach (var component in effect.GameObject.Components)
            if (component is Particles particles)
                act(particles);
        foreach (var child in effect.Children) Each(child, act);
    }
}
