namespace Lu.Serialization;

public partial class Binary
{
    /// <summary>The bytes of a value that was written under whatever type it had, which they don't tell.</summary>
    public readonly struct Object(ByteStream stream)
    {
        public byte[] Data { get; } = ReadBytes(stream);
    }
}
