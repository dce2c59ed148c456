namespace MARLUVC;

/// <summary>Something that can be set at the camera, in its own units.</summary>
public readonly record struct UVCCtrlInfo(string name, int current, int min, int max, int def);
