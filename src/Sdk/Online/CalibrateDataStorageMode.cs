namespace ArclumeSDK;

/// <summary>Where the kit keeps calibrations: on this machine, or at the server too.</summary>
public enum CalibrateDataStorageMode { Local = 0, Remote = 1 }
