using System.Numerics;
using UnscentedKalmanFilter;

namespace LuInfraredLocate.Vek;

/// <summary>Says where a moving light will be in the next picture, from its speed and how that changes.</summary>
public sealed class SimpleLocationEstimation(float accChangeScale)
{
    private const int Warmup = 3; // so many places tell a speed and its change

    private UKF filterX = new(), filterY = new();
    private Vector2 lastLocation, lastVelocity, lastAcceleration;
    private int seen;

    public Vector2 Predict { get; private set; }

    public void Reset() => (filterX, filterY, seen, lastVelocity) = (new UKF(), new UKF(), 0, Vector2.Zero);

    public Vector2 Update(Vector2 loc)
    {
        var velocity = seen == 0 ? Vector2.Zero : loc - lastLocation;
        var acceleration = velocity - lastVelocity;
        Predict = loc;
        if (seen >= Warmup)
        {
            var step = velocity + acceleration + (acceleration - lastAcceleration) * accChangeScale;
            filterX.Update(step.X);
            filterY.Update(step.Y);
            Predict += new Vector2((float)filterX.State, (float)filterY.State);
        }
        else seen++;
        (lastLocation, lastVelocity, lastAcceleration) = (loc, velocity, acceleration);
        return Predict;
    }
}
