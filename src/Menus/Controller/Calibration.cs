using Fletchwise.Engine.Time;

namespace Fletchwise.Menus.Controller;

/// <summary>
/// A calibration of one player's controller, from its start until it is done, has failed or was cancelled. Whatever didn't come
/// to its end leaves the last good one as it was.
/// </summary>
public sealed class Calibration(ISensor sensor, Clock clock)
{
    private const double MostSeconds = 20;

    private double startSeconds;
    private bool? wasGood; // null: nobody looked yet
    private bool isOpen; // the last good one is out of use

    /// <summary>Once for each run that somebody began.</summary>
    public event Action? Finished;

    public CalibrationState State { get; private set; }

    /// <summary>How far it has come, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>There is a good one, from this run or from before.</summary>
    public bool IsGood => sensor.IsGood;

    public void Begin()
    {
        (State, Share, startSeconds, wasGood, isOpen) = (CalibrationState.Running, 0, clock.RealSeconds, false, true);
        sensor.Begin();
    }

    /// <summary>Also after one that has failed: only then the last good one is back.</summary>
    public void Cancel()
    {
        if (!isOpen) return;
        isOpen = false;
        sensor.Restore();
        wasGood = IsGood;
        if (State == CalibrationState.Running) (State, Share) = (CalibrationState.Ready, 0);
    }

    /// <summary>Once a frame.</summary>
    public void Update(bool isLinked)
    {
        if (State == CalibrationState.Running)
        {
            if (isLinked) Measure();
            else
            {
                Cancel();
                State = CalibrationState.Cut;
            }
        }
        // Whoever turns his bow before he is asked to, or a little longer, is done as well.
        else if (wasGood == false && IsGood) Finish();
        else wasGood = IsGood;
    }

    private void Measure()
    {
        Share = Math.Clamp(sensor.Share ?? (float)((clock.RealSeconds - startSeconds) / MostSeconds), 0, 1);
        if (sensor.Share is null ? IsGood : Share >= 1) Finish();
        else if (Share >= 1) (State, Share) = (CalibrationState.Failed, 0);
    }

    private void Finish()
    {
        var wasBegun = isOpen;
        (State, Share, wasGood, isOpen) = (CalibrationState.Done, 1, true, false);
        if (!wasBegun) return;
        sensor.Keep();
        Finished?.Invoke();
    }
}
