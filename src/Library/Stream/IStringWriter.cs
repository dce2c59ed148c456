/*
 * Extends a character writer with whole strings, sparing callers a loop over characters.
 */
namespace Lu.Stream;

public interface IStringWriter : IStreamWriter<char>
{
    void Write(string value);
}
