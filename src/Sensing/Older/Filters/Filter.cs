/*
 * Restates the step of IFilter as abstract, which a concrete filter must then supply.
 */
namespace LuTirn;

public abstract class Filter<T> : IFilter<T>
{
    public abstract void Update(ref T value, T measuredValue);
}
