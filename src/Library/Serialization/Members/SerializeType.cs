/*
 * Labels the data in a Serialize.Object; Binary is 0, the default.
 */
namespace Lu;

public enum SerializeType
{
    Binary,
    Json,
    Dictionary,
}
