/*
 * Checks running means and variances that are updated one value at a time, without keeping the
 * values.
 */
using Lu;
using Lu.Geometry;

namespace Fletchwise.Library.Tests.Numeric;

public sealed class MaintainerTests
{
    [Fact]
    public void MeanAndVarianceMoveWithEveryValue()
    {
        var stream = new VarianceMaintainer<double>();

        Assert.Equal(0, stream.Add(0));
        Assert.Equal(0.5, stream.Add(2));
        // Each step averages in the squared distance from the mean that already includes the new
        // value: (1 * 0 + 1) / 2 = 0.5, then (2 * 0.5 + 4) / 3.
        Assert.Equal(5 / 3.0, stream.Add(4), 1e-15);
        Assert.Equal((3, 2.0), (stream.Count, stream.Mean));
        Assert.Equal(stream.Variance, (double)stream);
        Assert.Equal(stream.Variance.ToString(), stream.ToString());
    }

    [Fact]
    public void ARestoredMeanGoesOnWithItsWeight()
    {
        var restored = new MeanMaintainer<double> { Count = 9, Mean = 0 };
        Assert.Equal(1, restored.Add(10));

        var held = 0.0;
        // The last argument is the count including the new value: 0 + (8 - 0) / 4 = 2.
        Assert.Equal(2, MeanMaintainer<double>.Add(ref held, 8, 4));
        Assert.Equal(2, held);
    }

    [Fact]
    public void VectorsHaveAMeanToo()
    {
        var mean = new MeanMaintainer<Vector<double>>();
        mean.Add(new(1, 2, 3));
        Assert.Equal(new Vector<double>(2, 2, 2), mean.Add(new(3, 2, 1)));
    }
}
