using System.Numerics;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>The ground that arrows stick in, and what catches those that fly over it: none is waited for in vain.</summary>
public static class ShotBounds
{
    // Within an aim's reach of 100 m in every direction.
    private const float CatcherEnd = 85, CatcherHalfWidth = 40, CatcherHeight = 30;

    /// <param name="at">where the archer's feet are</param>
    /// <param name="heightAt">of the land, seen from there; null: it is level</param>
    public static void Build(Vector3 at = default, Func<float, float, float>? heightAt = null)
    {
        if (heightAt is null) Wall("Ground", new(0, -0.5f, 40), new(200, 1, 200));
        else _ = new GameObject("Ground") { At = at, With = [new HillCollider { Height = heightAt, Reach = 140 }] };
        foreach (var catcher in (GameObject[])
        [
            Wall("Catcher", new(0, CatcherHeight / 2, CatcherEnd), new(CatcherHalfWidth * 2, CatcherHeight, 1)),
            Wall("Catcher", new(-CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(0, CatcherHeight, CatcherEnd / 2), new(CatcherHalfWidth * 2, 1, CatcherEnd)),
        ])
            catcher.Add(new TargetOutBound());

        GameObject Wall(string name, Vector3 place, Vector3 size)
            => new(name) { At = at + place, With = [new BoxCollider { Size = size }] };
    }
}
