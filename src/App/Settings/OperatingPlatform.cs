namespace Fletchwise.App.Settings;

/// <summary>Who the build is made for; <see cref="B"/> is the edition for operators of ranges.</summary>
public enum OperatingPlatform { A, B, C }
