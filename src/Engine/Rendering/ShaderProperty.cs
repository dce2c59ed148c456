using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>Something a material may set, as its shader declares it.</summary>
public readonly record struct ShaderProperty(string Name, PropertyKind Kind, Vector4 Default);
