/*
 * Draws a magazine as a row of rounded bars, one for each round that fits in it. Show hands both
 * counts to the inner graphic, which stores them through Set. Its Fill then lays the bars from
 * left to right, gold for those below the count left and in the line colour after them.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The rounds of a magazine, side by side; those that are left shine.</summary>
internal sealed class RoundsGauge : Element
{
    private const float Units = 186, RoundUnits = 44, GapShare = 0.3f;

    private readonly Rounds rounds = new() { IsHitTarget = false };

    public override Extent Wants(Axis axis) => axis == Axis.Across ? new(Units, Units, -1) : new(RoundUnits, RoundUnits, -1);

    public void Show(int left, int capacity) => (rounds.Left, rounds.Capacity) = (left, capacity);

    protected override void Compose(Surround surround) => GameObject.Add(rounds);

    private sealed class Rounds : Graphic
    {
        private int left, capacity;

        public int Left { set => Set(ref left, value); }

        public int Capacity { set => Set(ref capacity, value); }

        protected override void Fill(CanvasMesh mesh)
        {
            var white = Stage.Canvases.Atlas.White;
            mesh.Texture = white.Texture;
            var (rect, step) = (Rect.Rect, Rect.Width / Math.Max(capacity, 1));
            // The gap belongs to the step: 186 units and 6 rounds give steps of 31, bars of 21.7
            // and gaps of 9.3, the last one at the right end.
            var width = step * (1 - GapShare);
            for (var i = 0; i < capacity; i++)
            {
                var color = i < left ? Theme.Gold : Theme.Night.Line;
                var round = new Rect(rect.X + i * step, rect.Y, width, rect.Height);
                mesh.AddRounded(round, width / 2, white.Uv, color, color, PixelsPerUnit);
            }
        }
    }
}
