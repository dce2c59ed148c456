namespace Fletchwise.App.Server;

/// <summary>What the server keeps of a controller's sensors belongs to whoever turns them into an aim.</summary>
public interface ICalibratedAim
{
    /// <summary>9 and 663: all in one record; 0: two records, one for each sensor</summary>
    int DeviceType { get; }

    void InitGyr(string record);

    void InitMag(string record);

    /// <param name="mac">of the controller that the record belongs to</param>
    /// <returns>false: it is of no use, and the present calibration stays</returns>
    bool ResumeCalibrateRecord(string mac, string record);
}
