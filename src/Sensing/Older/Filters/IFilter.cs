namespace LuTirn;

/// <summary>Moves a value that its owner keeps one step towards a new measurement.</summary>
public interface IFilter<T>
{
    void Update(ref T value, T measuredValue);
}
