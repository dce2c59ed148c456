namespace Lu;

/// <summary>
/// A type that is stored as a substitute of its own choice, and has a constructor that takes the substitute back.
/// </summary>
public interface ISerializeAsType<out T>
{
    T SerializeAs();
}
