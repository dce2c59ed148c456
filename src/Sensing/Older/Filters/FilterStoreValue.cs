/*
 * Lends its own value, at first default(T), to the wrapped filter; the ref overload moves the
 * caller's value instead and keeps a copy of the result.
 */
namespace LuTirn;

/// <summary>Keeps the value that another filter moves.</summary>
public class FilterStoreValue<T>(Filter<T> filter) : Filter<T> where T : struct
{
    private T value;

    public T Value => value;

    public T Update(T measuredValue)
    {
        filter.Update(ref value, measuredValue);
        return value;
    }

    public override void Update(ref T value, T measuredValue)
    {
        filter.Update(ref value, measuredValue);
        this.value = value;
    }
}
