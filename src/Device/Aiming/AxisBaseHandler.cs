using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Aiming;

/// <summary>Makes rotations of one kind of motion frames, and knows how its sensors are calibrated.</summary>
public abstract class AxisBaseHandler(AimHandler m_aimHandler)
{
    protected AimHandler m_aimHandler { get; } = m_aimHandler;

    /// <summary>How servers tell the kinds apart; 0: they need not know.</summary>
    public virtual int DeviceType => 0;

    /// <summary>It was shown where straight ahead is, in this run or before.</summary>
    public virtual bool IsCentred => true;

    /// <summary>Starts anew, with the straight ahead that is stored.</summary>
    public abstract void Init();

    public abstract void Update(ReadOnlySpan<byte> bytes);

    /// <summary>Until the next frame the controller may be turned anywhere.</summary>
    public virtual void OnLinkLost() { }

    /// <summary>The present pose becomes straight ahead.</summary>
    public abstract void DoIdentity();

    /// <summary>A shot's jolt is no turn.</summary>
    public abstract void NotifyAxisOnShot();

    public abstract void CalibrateGyr(bool calibration);
    public virtual void InitGyr(string record) { }
    public virtual void InitMag(string record) { }
    public abstract void ResetGyr();
    public abstract void ResetMag();
    public virtual void ApplyImpreciseMag() { }
    public abstract bool IsGyrCompleted();
    public abstract bool IsMagCompleted();
    public abstract IEnumerator<Wait> SaveGyr();
    public abstract IEnumerator<Wait> SaveMag();

    /// <returns>false: no frame could be read with it, and the present calibration stays</returns>
    public virtual bool ResumeCalibrateRecord(string record) => true;
}
