/*
 * Steps a Vector2 by giving component i of the value and of the measurement to filter i.
 */
using System.Numerics;

namespace LuTirn;

/// <summary>Filters each axis by itself.</summary>
public class FilterVector2<TFilter>(TFilter x, TFilter y) : Filter<Vector2> where TFilter : Filter<float>
{
    private readonly Filter<float>[] filter = [x, y];

    public Filter<float> X => this[0];
    public Filter<float> Y => this[1];

    public Filter<float> this[int i]
    {
        get => filter[i];
        set => filter[i] = value;
    }

    public override void Update(ref Vector2 value, Vector2 measuredValue)
    {
        for (var i = 0; i < filter.Length; i++)
        {
            // The indexer of a Vector2 cannot be passed by ref, so a local carries the component
            // through the filter and back.
            var axis = value[i];
            filter[i].Update(ref axis, measuredValue[i]);
            value[i] = axis;
        }
    }
}
