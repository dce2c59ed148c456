/*
 * Fixes FilterPerAxis to two axes; one left null must be set before Update.
 */
using System.Numerics;

namespace LuTirn;

public class FilterVector2<TFilter>(TFilter? x = null, TFilter? y = null) : FilterPerAxis<Vector2>(x, y)
    where TFilter : Filter<float>;
