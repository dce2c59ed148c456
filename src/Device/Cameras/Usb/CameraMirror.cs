namespace MARLUVC;

/// <summary>How the pictures are turned. Cameras send them so that VERTICAL is upright.</summary>
[Flags]
public enum CameraMirror { NONE = 0, HORIZONTAL = 1, VERTICAL = 2, DOUBLE_FLIP = 3 }
