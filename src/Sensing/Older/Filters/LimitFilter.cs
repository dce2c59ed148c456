namespace LuTirn;

/// <summary>A filter of plain numbers; the lowest one stands for none.</summary>
public abstract class LimitFilter : StepFilter<float>
{
    protected sealed override bool IsUnset(float value) => value == float.MinValue;
}
