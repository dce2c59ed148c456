/*
 * Hands the vector type's own operators to generic code: Primitives.Fill stores these methods in
 * the table of Num<Vector<double>>, whose static constructor keeps the object as Own for direct
 * calls.
 */
using Lu.Num;

namespace Lu.Geometry;

/// <summary>For the vectors that sensing averages.</summary>
internal sealed class VectorOperations : Operations<Vector<double>>
{
    public override Vector<double> Plus(Vector<double> a, Vector<double> b) => a + b;
    public override Vector<double> Minus(Vector<double> a, Vector<double> b) => a - b;
    public override Vector<double> Multiply(Vector<double> a, Vector<double> b) => a * b;
    public override Vector<double> Divide(Vector<double> a, Vector<double> b) => a / b;
    public override Vector<double> Rate(Vector<double> a, double rate) => a * rate;
}
