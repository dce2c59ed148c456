using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Staging;

/// <summary>Defends the wall with the mouse, or with a bow that speaks to the game byte by byte, as well as a hand can.</summary>
/// <param name="errorDegrees">how far beside the target the aim usually lies, seen on the screen</param>
/// <param name="seed">another one is another evening</param>
public sealed class WallPlayer(GameStage game, float errorDegrees, int seed, bool hasMouse = false)
{
    private const float FrameSeconds = 1 / 60f, SettleSeconds = 0.9f, BowMetersPerSecond = 38.73f;
    private const float EyeMeters = 3.9f, EndOfField = 95;

    private readonly Dice dice = new(seed);

    public int Shots { get; private set; }

    private static GameMananger Rules => GameMananger.GetInstance();

    /// <summary>From the warm-up to the end panel.</summary>
    /// <returns>false: the time was over first</returns>
    public bool Play(float mostSeconds)
    {
        var end = game.Stage.Clock.GameSeconds + mostSeconds;
        while (!Rules.IsOver && game.Stage.Clock.GameSeconds < end)
        {
            if (Choose() is { } target) ShootAt(target);
            else game.Advance(0.25f);
        }

        return Rules.IsOver;
    }

    public void ShootAt(Func<Vector3> target)
    {
        // The hand follows until the string is let go.
        var beside = dice.Tremble() * errorDegrees;
        for (var left = SettleSeconds; left > 0; left -= FrameSeconds)
        {
            Aim(target, beside);
            game.Advance(FrameSeconds);
        }

        game.Shoot(hasMouse);
        Shots++;
        // A shot every 1.5 to 3 seconds.
        game.Advance(dice.Real(0.6f, 2.1f));
    }

    /// <summary>What a player would shoot at now; null: nothing is there.</summary>
    private Func<Vector3>? Choose()
    {
        var enemies = EnemyManager.GetInstance().enemyList.FindAll(static enemy => enemy is { isDead: false, isBorn: false });
        if (enemies.Count == 0) return null;
        if (ProcessManager.GetInstance().CurrLevel > 0 && Help(enemies) is { } prop)
            return () => prop.Transform.Position + new Vector3(0, 2, 0);

        var nearest = enemies.MaxBy(static enemy => enemy.Transform.Position.X) ?? enemies[0];
        return () => nearest.Transform.Position + new Vector3(0, EyeMeters, 0);
    }

    /// <summary>A barrel among monsters, the ice or the turret when many come; null: the bow is enough</summary>
    private StageProperty? Help(List<Enemy> enemies) => ProcessManager.GetInstance().stagePropList.Find(prop => prop switch
    {
        Barrel { Shell.Enabled: true } => enemies.Count(enemy
            => Vector3.Distance(enemy.Transform.Position, prop.Transform.Position) < 11) >= 2,
        Ice or Turret => enemies.Count >= 3 && prop.cdLimit <= 0,
        _ => false,
    });

    private void Aim(Func<Vector3> target, Vector2 beside)
    {
        var eye = Rules.Field.Eye.Transform.Position;
        var globals = GameModule.GetInstance();
        var speed = BowMetersPerSecond * globals.GetData("speedTimes");
        var seconds = Vector3.Distance(target(), eye) / speed;
        // It falls on its way.
        var way = target() + new Vector3(0, globals.GetData("g") * seconds * seconds / 2, 0) - eye;
        var euler = Rotation.Look(way with { X = MathF.Max(way.X, -EndOfField) }).ToEuler();
        var (yaw, pitch) = (euler.Y + beside.X, Rotation.Signed(euler.X) + beside.Y);
        if (!hasMouse && Rules.CurrentGameType == GameTypeEnum.SinglePlayer)
            game.Controller.AimAt(Rotation.Signed(yaw - 270) / AimLimits.Gain, pitch / AimLimits.Gain);
        // Of two, a camera sees where on the screen their bows point.
        else game.PointAt(Rules.Field.Eye.ToScreen(eye + Rotation.Euler(pitch, yaw).Times(Vector3.UnitZ)).XY(), hasMouse);
    }
}
