using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Wall.Shooting;

namespace Fletchwise.Games.Wall;

/// <summary>What stands in the scene before the game begins.</summary>
public sealed class Battlefield : Component
{
    public required Camera Eye { get; init; }

    /// <summary>Where the camera goes at the end.</summary>
    public required Transform GameOver { get; init; }

    /// <summary>What each player aims with, and the bow that goes with it: one or two.</summary>
    public required (Transform CrossHair, Bow Bow)[] Players { get; init; }

    public required WallShow Wall { get; init; }

    /// <summary>The foot of the wall, where monsters want to go.</summary>
    public required Transform FinalPos { get; init; }

    /// <summary>Where the wall's wounds are written.</summary>
    public required Transform HpBarRoot { get; init; }

    /// <summary>Holds barrels, ice and turret; no balloon rises before the last of them.</summary>
    public required Transform BarrelTrans { get; init; }

    public required Transform EnemyPool { get; init; }

    public required Transform BalloonPool { get; init; }

    /// <summary>Calls out the waves and the end.</summary>
    public required SoundSource Process { get; init; }

    public required Transform AddHpEffect { get; init; }

    public required Transform FailEffect { get; init; }

    public required Transform VictoryEffect { get; init; }

    /// <summary>Over the whole plain while the monsters freeze.</summary>
    public required Transform SnowEffect { get; init; }
}
