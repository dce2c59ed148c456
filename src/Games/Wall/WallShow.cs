using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall;

/// <summary>What the wall itself does: it trembles under blows, and sinks when it is lost.</summary>
public sealed class WallShow : Component
{
    private const float ShakeSeconds = 0.35f, ShakeMeters = 0.16f, SunkMeters = 6.5f, SinkPerSecond = 3.2f;

    private Vector3 standing;
    private float shake, sunk;
    private bool isDead;

    public void Shake() => shake = ShakeSeconds;

    public void End(bool isWin) => isDead = !isWin;

    public void Reset()
    {
        isDead = false;
        shake = sunk = 0;
        Transform.LocalPosition = standing;
    }

    protected override void OnCreated() => standing = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (shake <= 0 && (!isDead || sunk >= SunkMeters)) return;
        var seconds = Clock.FrameSeconds;
        shake = MathF.Max(shake - seconds, 0);
        if (isDead) (sunk, shake) = (MathF.Min(sunk + SinkPerSecond * seconds, SunkMeters), ShakeSeconds / 2);
        var tremble = ShakeMeters * shake / ShakeSeconds * MathF.Sin((float)Clock.GameSeconds * 70);
        Transform.LocalPosition = standing + new Vector3(0, tremble - sunk, tremble);
    }
}
