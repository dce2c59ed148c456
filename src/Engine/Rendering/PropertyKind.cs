namespace Fletchwise.Engine.Rendering;

public enum PropertyKind { Number, WholeNumber, Vector2, Vector3, Vector4, Texture }
