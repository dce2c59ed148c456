using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>One player on the wall: an aim, a bow and a score.</summary>
public sealed class Defender(Transform crossHair, Bow bow)
{
    /// <summary>What the controller turns.</summary>
    public Transform CrossHair => crossHair;

    public Bow Bow => bow;

    /// <summary>Where it looked when the game began, in degrees.</summary>
    public Vector3 OriginalRotation { get; } = crossHair.Euler;

    /// <summary>Seconds until the aim moves again after a shot.</summary>
    public float ShootSpawn { get; set; }

    public int TotalScore { get; set; }

    /// <summary>What the server doesn't know of yet.</summary>
    public int UploadScore { get; set; }

    /// <summary>Whether the latest shot came from the controller: only then anything counts.</summary>
    public bool AddsScore { get; set; }

    public void AddScore(int score)
    {
        TotalScore += score;
        UploadScore += score;
    }
}
