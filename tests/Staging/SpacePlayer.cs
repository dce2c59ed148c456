using System.Numerics;
using Fletchwise.Engine.Maths;
using HyperspaceGame;

namespace Fletchwise.Staging;

/// <summary>Shoots rings before the stars as well as a hand can, with the mouse or with a gun that speaks to the game.</summary>
/// <param name="errorDegrees">how far beside the middle the aim usually lies</param>
/// <param name="seed">another one is another evening</param>
public sealed class SpacePlayer(GameStage game, float errorDegrees, int seed, bool hasMouse = false)
{
    private const float FrameSeconds = 1 / 60f, SettleSeconds = 0.9f;

    // Half the screen is so far from straight ahead.
    private const float HalfWidthDegrees = 22.2f;

    private readonly Dice dice = new(seed);

    private static GeneratingTarget? Level => GeneratingTarget.gm;

    /// <summary>Until the level is over.</summary>
    public void Play()
    {
        while (Level is { stop: false } level)
        {
            if (level.Magazine.clipsize == 0) game.Controller.RemoveMagazine().InsertMagazine();
            // What goes first is shot first.
            var open = level.Targets.Where(static target => !target.beShooted);
            if (open.MinBy(static target => target.GetDuration()) is { } next) ShootAt(next);
            else game.Advance(0.1f);
        }
    }

    private void ShootAt(AnimatedRingTarget target)
    {
        var beside = dice.Tremble() * errorDegrees / HalfWidthDegrees;
        for (var left = SettleSeconds; left > 0; left -= FrameSeconds)
        {
            Aim(target, beside);
            game.Advance(FrameSeconds);
        }

        game.Shoot(hasMouse);
        // A shot every 1.5 to 3 seconds.
        game.Advance(dice.Real(0.6f, 2.1f));
    }

    private void Aim(AnimatedRingTarget target, Vector2 beside)
    {
        if (Level is not { } level || target.IsDestroyed) return;
        var point = level.shootingEvent.Rect.ToWorld(new Vector3(target.Place, 0)).XY() + beside * game.Stage.Screen.Width / 2;
        game.PointAt(point, hasMouse);
    }
}
