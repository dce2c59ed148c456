namespace ArclumeSDK.Windows;

public readonly record struct Characteristic(string uuid, string userDescription);
