namespace Lu.IMU;

/// <summary>A list that takes one value for each key and keeps the first.</summary>
public sealed class Map<TKey, TValue>(Func<TValue, TKey> ValueToKey) : List<TValue> where TKey : notnull
{
    public Dictionary<TKey, TValue> Dictionary { get; } = [];

    public new void Add(TValue value)
    {
        if (Dictionary.TryAdd(ValueToKey(value), value)) base.Add(value);
    }
}
