using System.Numerics;

namespace Fletchwise.Engine.Rendering;

public enum PropertyKind { Number, WholeNumber, Vector2, Vector3, Vector4, Texture }

/// <summary>Something a material may set, as its shader declares it.</summary>
public readonly record struct ShaderProperty(string Name, PropertyKind Kind, Vector4 Default);
