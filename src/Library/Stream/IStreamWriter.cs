/*
 * Accepts values one at a time; being contravariant, a writer of object also serves as a writer of
 * string.
 */
namespace Lu.Stream;

public interface IStreamWriter<in T>
{
    void Write(T value);
}
