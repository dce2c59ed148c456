/*
 * Checks the text that geometry values give in a log and that the binary form restores an equal
 * value. Texts are compared character by character, including line breaks and tabs.
 */
using Lu;
using Lu.Geometry;
using Lu.Serialization;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class TextTests
{
    /// <summary>
    /// A line breaks with \r\n and a matrix with \n, written out so that the platform's own newline
    /// plays no part. Matrix cells have five decimals; vectors print only the digits they need.
    /// </summary>
    public static TheoryData<object, string> Texts => new()
    {
        { new Vector<double>(12.5, -3, 40.25), "[12.5, -3, 40.25]" },
        { new Vector<int>(1, 2, 3), "[1, 2, 3]" },
        { new Lu.Geometry2D.Vector<int>(1, 2), "[1, 2]" },
        { new Lu.Geometry2D.Float.Vector(1.5f, 2), "[1.5, 2]" },
        { new Lu.Geometry2D.Float.Line(new(0, 0), new(1, 2)), "[\r\n\t[0, 0],\r\n\t[1, 2]\r\n]" },
        { Quaternion.Identity, """{"x":0,"y":0,"z":0,"w":1}""" },
        { new Lu.Geometry.Double.Quaternion(), """{"x":0,"y":0,"z":0,"w":1}""" },
        { new Matrix(new(2, 2), 0.5f, true), "[[0.50000,\t0.50000],\n[0.50000,\t0.50000]]" },
    };

    [Theory]
    [MemberData(nameof(Texts))]
    public void ValuesReadWellInALog(object value, string text) => Assert.Equal(text, value.ToString());

    [Fact]
    public void WhatIsStoredComesBack()
    {
        Assert.Equal(new(1, 2), Restored(new Lu.Geometry2D.Vector<int>(1, 2)));
        Assert.Equal(new(1.5f, 2), Restored(new Lu.Geometry2D.Float.Vector(1.5f, 2)));
        Assert.Equal(new(0.5, 2, 3), Restored(new Vector<double>(0.5, 2, 3)));
        Assert.Equal(Quaternion.Euler(new(1, 2, 3)), Restored(Quaternion.Euler(new(1, 2, 3))));
        Assert.True(new Matrix<float>(new(2, 3), 7, true) == Restored(new Matrix<float>(new(2, 3), 7, true)));
    }

    /// <summary>
    /// T selects the codec for both directions, so writer and reader agree on the layout.
    /// </summary>
    private static T? Restored<T>(T value)
    {
        using var bytes = new MemoryStream();
        value.ToByte(bytes);
        // Writing leaves the position at the end, where there would be nothing to read.
        bytes.Position = 0;
        return bytes.FromByte<T>();
    }
}
