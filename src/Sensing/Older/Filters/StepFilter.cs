namespace LuTirn;

/// <summary>A filter whose value can be unset; it then takes the measurement as it is.</summary>
public abstract class StepFilter<T> : Filter<T>
{
    public sealed override void Update(ref T value, T measuredValue)
        => value = IsUnset(value) ? measuredValue : Next(value, measuredValue);

    protected abstract bool IsUnset(T value);
    protected abstract T Next(T value, T measuredValue);
}
