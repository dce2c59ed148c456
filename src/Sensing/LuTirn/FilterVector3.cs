/*
 * Steps a Vector3 through an array of three filters, which the indexer can replace one by one
 * between updates.
 */
using System.Numerics;

namespace LuTirn;

/// <summary>Filters each axis by itself.</summary>
public class FilterVector3<TFilter>(TFilter x, TFilter y, TFilter z) : Filter<Vector3> where TFilter : Filter<float>
{
    private readonly Filter<float>[] filter = [x, y, z];

    public Filter<float> X => this[0];
    public Filter<float> Y => this[1];
    public Filter<float> Z => this[2];

    public Filter<float> this[int i]
    {
        get => filter[i];
        set => filter[i] = value;
    }

    public override void Update(ref Vector3 value, Vector3 measuredValue)
    {
        for (var i = 0; i < filter.Length; i++)
        {
            // The filter needs a ref, which the vector's indexer does not give, so the component
            // travels through a local.
            var axis = value[i];
            filter[i].Update(ref axis, measuredValue[i]);
            value[i] = axis;
        }
    }
}
