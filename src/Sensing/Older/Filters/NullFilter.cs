/*
 * Replaces the value with each measurement, so nothing is smoothed.
 */
namespace LuTirn;

public sealed class NullFilter<T> : Filter<T>
{
    public override void Update(ref T value, T measuredValue) => value = measuredValue;
}
