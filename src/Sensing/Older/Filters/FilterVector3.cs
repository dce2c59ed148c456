using System.Numerics;

namespace LuTirn;

public class FilterVector3<TFilter>(TFilter x, TFilter y, TFilter z) : FilterPerAxis<Vector3>(x, y, z)
    where TFilter : Filter<float>
{
    public Filter<float> Z => this[2];
}
