namespace Fletchwise.Menus.Controller;

/// <summary>What the calibration popup shows: whatever is missing before a first game, or one sensor.</summary>
public enum DeviceCalibrateItem { Guide, Gyr, Mag }
