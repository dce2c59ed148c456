namespace Fletchwise.Engine.Scenes;

/// <summary>Components of a class with a lower number run their hooks first; without it the number is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
