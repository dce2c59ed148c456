/*
 * Checks that gliding doesn't depend on the frame rate: 0.06 s in one frame or in six must end at
 * the same place.
 */
using System.Numerics;
using Fletchwise.Games.Archer.Mirrors;

namespace Fletchwise.Games.Tests.Archer;

public sealed class GlideTests
{
    [Fact]
    public void ALongFrameTakesItAsFarAsManyShortOnes()
    {
        Assert.Equal(Place(frames: 1), Place(frames: 6), precision: 4);

        static float Place(int frames)
        {
            var glide = new Glide(perSecond: 15);
            glide.Report(Vector3.Zero, Quaternion.Identity);
            glide.Report(Vector3.UnitZ, Quaternion.Identity);
            var place = Vector3.Zero;
            // Each frame goes on from the last one's place. A plain share of 15 × seconds would
            // give 0.9 in one frame but about 0.62 in six.
            for (var i = 0; i < frames; i++) place = glide.Follow(place, Quaternion.Identity, 0.06f / frames).Place;
            return place.Z;
        }
    }
}
