namespace ArclumeSDK.Protocol;

public enum SensorAxisType { NineAxisSensor = 0, SixAxisSensor = 1 }
