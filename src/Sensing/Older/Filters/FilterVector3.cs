/*
 * Fixes FilterPerAxis to three axes and adds Z; a filter left null makes Update throw.
 */
using System.Numerics;

namespace LuTirn;

public class FilterVector3<TFilter>(TFilter? x = null, TFilter? y = null, TFilter? z = null) : FilterPerAxis<Vector3>(x, y, z)
    where TFilter : Filter<float>
{
    public Filter<float>? Z => this[2];
}
