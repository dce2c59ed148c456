namespace ArclumeSDK.Protocol;

public enum ConnectPlatform { NONE = 0, PHONE = 1, PC = 2, VR = 3 }
