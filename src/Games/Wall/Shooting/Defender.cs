using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>One player on the wall: an aim, a bow and a score.</summary>
/// <param name="record">null: his points aren't kept</param>
public sealed class Defender(Transform crossHair, Bow bow, UserGameAnalyse1? record)
{
    /// <summary>What the controller turns.</summary>
    public Transform CrossHair => crossHair;

    public Bow Bow => bow;

    /// <summary>Where it looked when the game began, in degrees.</summary>
    public Vector3 OriginalRotation { get; } = crossHair.Euler;

    /// <summary>Seconds until the aim moves again after a shot.</summary>
    public float ShootSpawn { get; set; }

    public int TotalScore { get; set; }

    /// <summary>Whether the latest shot came from the controller: only then anything counts.</summary>
    public bool AddsScore { get; set; }

    public void AddScore(int score)
    {
        TotalScore += score;
        record?.Earn(score);
    }
}
