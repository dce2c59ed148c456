namespace Fletchwise.Device.Aiming;

/// <summary>How far the link to the first player's own controller has come: in the end it has told who it is.</summary>
public enum OwnLink { None, Sought, Connected, Known }
