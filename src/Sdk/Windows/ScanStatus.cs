namespace ArclumeSDK.Windows;

public enum ScanStatus { PROCESSING = 0, AVAILABLE = 1, FINISHED = 2 }
