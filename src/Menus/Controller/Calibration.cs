using Fletchwise.App.Accounts;
using Fletchwise.Device.Aiming;

namespace Fletchwise.Menus.Controller;

public enum CalibrationState { Ready, Running, Done, Failed }

/// <summary>
/// A calibration of the first player's controller, from its start until it is done, has failed or was cancelled. Whatever didn't
/// come to its end leaves the last good one as it was.
/// </summary>
public abstract class Calibration(AimHandler aim)
{
    private bool? wasGood; // null: nobody looked yet

    public CalibrationState State { get; private set; }

    /// <summary>How far it has come, from 0 to 1.</summary>
    public float Share { get; private set; }

    /// <summary>There is a good one, from this run or from before.</summary>
    public abstract bool IsGood { get; }

    protected AimHandler Aim { get; } = aim;

    public void Begin()
    {
        (State, Share) = (CalibrationState.Running, 0);
        Reset();
    }

    public void Cancel()
    {
        if (State == CalibrationState.Running) GiveUp(CalibrationState.Ready);
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (State != CalibrationState.Running)
        {
            // Whoever turns his bow before he is asked to is done as well.
            if (wasGood == false && IsGood) (State, Share) = (CalibrationState.Done, 1);
            wasGood = IsGood;
            return;
        }

        Share = Math.Clamp(Measure(), 0, 1);
        if (IsOver) GiveUp(CalibrationState.Failed);
        else if (IsReached) (State, Share) = (CalibrationState.Done, 1);
        if (State == CalibrationState.Done) Keep();
    }

    protected abstract bool IsReached { get; }

    /// <summary>It takes too long.</summary>
    protected virtual bool IsOver => false;

    protected abstract void Reset();

    protected abstract float Measure();

    protected virtual void Stop() { }

    protected virtual void Keep() { }

    private void GiveUp(CalibrationState next)
    {
        Stop();
        Aim.Records.ResumeCalibrateRecord(LoginMgr.myUserInfo.mac);
        (State, Share) = (next, 0);
    }
}
