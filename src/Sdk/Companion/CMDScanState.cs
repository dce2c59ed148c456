namespace ArclumeSDK.CMD;

/// <summary>How a search through the phone's pairing library ended.</summary>
public enum CMDScanState
{
    SUCCESS = 0,
    TIMEOUT = 1,
    USER_CANCEL = 2,
    DEVICE_NULL = 3,
    DATA_NULL = 4,
    UNKNOWN_ERROR = 5,
    DOUBLE_TAP_EXIT = 6,
    CMDDenied = 7,
    CMDDontAsk = 8,
}
