namespace ArclumeSDK.Permissions;

public enum PermissionAnswer { Granted, Denied, DontAskAgain }
