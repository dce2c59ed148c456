using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Where the bow pointed in the last steps: a shot goes where the archer aimed before the release shook it.</summary>
public sealed class AimHistory
{
    private const int Steps = 6;

    private readonly Quaternion[] rotations = new Quaternion[Steps];
    private int newest;
    private int count;

    public void Record(Quaternion rotation)
    {
        newest = (newest + 1) % Steps;
        rotations[newest] = rotation;
        count = Math.Min(count + 1, Steps);
    }

    /// <param name="now">counts for both while there is too little history</param>
    /// <param name="releaseSteps">how long the release takes</param>
    /// <returns>where the archer aimed, and where the bow pointed when the arrow left it</returns>
    public (Quaternion Aim, Quaternion Release) At(Quaternion now, int releaseSteps)
        => count < Steps ? (now, now) : (Back(Steps - 1), Back(Steps - 1 - releaseSteps));

    private Quaternion Back(int steps) => rotations[(newest - steps + Steps) % Steps];
}
