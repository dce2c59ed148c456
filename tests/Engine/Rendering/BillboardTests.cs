/*
 * Checks particles and trails by the quads they yield. The stage's clock is advanced, then Count
 * empties the shared list, lets one billboard fill it for a fixed eye and returns the number of
 * quads; a test may read the corners from the list afterwards. The last test instead fills the
 * list through the stage's own drawing, with more particles than it holds.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class BillboardTests : IDisposable
{
    private static readonly Eye eye = new(new(0, 0, -10), Vector3.UnitX, Vector3.UnitY);

    private readonly Stage stage = new();
    private readonly QuadList quads = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ParticlesPlayWheneverTheirObjectTurnsActive()
    {
        var particles = new Particles { Burst = 10, PerSecond = 30, DurationSeconds = 1, LifeSeconds = 0.5f };
        var dust = new GameObject("Dust") { With = [particles] };
        stage.Advance(0.1f);
        // The burst of 10, and about 3 more from a tenth of a second at 30 per second.
        Assert.InRange(Count(particles), 11, 14);

        stage.Advance(2);
        Assert.Equal((false, 0), (particles.IsPlaying, Count(particles)));

        dust.IsSwitchedOn = false;
        dust.IsSwitchedOn = true;
        // The burst is there at once, before time moves on.
        Assert.Equal((true, 10), (particles.IsPlaying, Count(particles)));

        // Stopping ends the supply but lets living particles live out their time; Clear takes
        // those away, too.
        particles.Stop();
        stage.Advance(0.1f);
        Assert.Equal(10, Count(particles));
        particles.Clear();
        Assert.Equal(0, Count(particles));
    }

    [Fact]
    public void ATrailIsAsLongAsItsTime()
    {
        var trail = new Trail { Seconds = 0.2f };
        var arrow = new GameObject("Arrow") { With = [trail] };
        for (var i = 0; i < 60; i++)
        {
            arrow.Transform.Position += new Vector3(0.5f, 0, 0);
            stage.Advance(1f / 60);
        }
        Count(trail);
        // Relies on the Count just above having filled the list. A quad has four corners, and
        // faded ones are left out.
        var visible = quads.Vertices.AsSpan(0, quads.Count * 4).ToArray().Where(corner => corner.Color.A > 0).ToArray();
        // The arrow ends at 60 x 0.5 = 30. In 0.2 seconds it makes 12 moves, or 6 units, so the
        // tail is at 24, give or take about one move.
        Assert.Equal(30, visible.Max(corner => corner.Position.X), 0.01f);
        Assert.Equal(24, visible.Min(corner => corner.Position.X), 0.6f);

        stage.Advance(0.5f);
        Assert.Equal(0, Count(trail));
    }

    [Fact]
    public void OfTooManyParticlesTheNearestAreDrawnAndOneWarningIsGiven()
    {
        var warnings = new List<string>();
        stage.Log.WrittenAtOnce += line => warnings.Add(line.Message);
        // The far ones come first.
        foreach (var z in (float[])[50, 5])
            _ = new GameObject("Dust")
            {
                At = new(0, 0, z), With = [new Particles { Burst = 3000, Scatter = 0, LifeSeconds = 9 }],
            };
        var camera = new GameObject("Camera").Add<Camera>();
        stage.Step(0);

        for (var picture = 0; picture < 3; picture++) stage.Drawn.Fill(quads, camera);
        Assert.Equal(QuadList.Most, quads.Count);
        // All 3000 near ones must be in, though the far ones were made first and 6000 don't fit.
        Assert.Equal(3000, quads.Vertices.AsSpan(0, quads.Count * 4).ToArray().Count(corner => corner.Position.Z < 10) / 4);
        Assert.Single(warnings);
    }

    private int Count(Billboard billboard)
    {
        quads.Clear();
        billboard.Fill(quads, eye);
        return quads.Count;
    }
}
