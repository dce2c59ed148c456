namespace Fletchwise.Menus.Casting;

/// <summary>A television in the house.</summary>
public sealed record CastDeviceServiceInfo(string uid, string name);
