/*
 * Draws the best three players on steps of different height. Show hands each Winner the entry of
 * its place, or null where the ranking is shorter, and a Winner without an entry hides itself
 * together with its Step. Places count from 1, while the arrays behind them count from 0.
 */
using System.Globalization;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Social;

/// <summary>The first three, large enough to be known from the other end of the room.</summary>
internal sealed class Podium : Section
{
    /// <summary>
    /// Shared by name and step, so that a name is laid out no wider than the step below it.
    /// </summary>
    private const float StepUnits = 176;

    /// <summary>
    /// By place less one: the first stands on 190, the second on 130, the third on 90.
    /// </summary>
    private static readonly float[] Heights = [190, 130, 90];

    private readonly Winner[] winners = [new(1), new(2), new(3)];

    public void Show(IReadOnlyList<RankEntry> best)
    {
        // With two entries, the third winner gets null and disappears; entries after the third are
        // ignored.
        for (var i = 0; i < winners.Length; i++) winners[i].Show(i < best.Count ? best[i] : null);
    }

    /// <summary>
    /// From left to right second, first, third. Aligned at the bottom, the steps stand on one floor
    /// and differ only at the top.
    /// </summary>
    protected override Element Build() => new Row
    {
        Spacing = 16, Align = Alignment.LowerCenter, Children = [winners[1], winners[0], winners[2]],
    };

    private sealed class Winner(int place) : Section
    {
        private readonly Face face = new()
        {
            Name = "Avatar", Size = place == 1 ? 104 : 84, Ring = place == 1 ? Tone.Gold : Tone.Plain,
        };

        private readonly Strong nickname = new()
        {
            Name = "Name", Wraps = false, Align = Alignment.MiddleCenter, Width = StepUnits,
        };

        private readonly Caption score = new() { Name = "Score", IsSteady = true, Wraps = false };

        public void Show(RankEntry? entry)
        {
            // Without an entry the old face and name stay in place, but hidden; the next entry
            // overwrites them.
            IsVisible = entry is not null;
            if (entry is null) return;
            RoleMgr.SetAvatarToFace(face, entry.avatarID, entry.avatarUrl);
            nickname.Text = entry.nickname;
            score.Text = entry.score.ToString(CultureInfo.InvariantCulture);
        }

        protected override Element Build()
        {
            // Hidden from the start, so that no nameless step stands there before a ranking
            // arrives.
            IsVisible = false;
            return new Column
            {
                Spacing = 6, Align = Alignment.LowerCenter,
                Children =
                [
                    face, new Space { Height = 4 }, nickname, score,
                    new Step(place) { Width = StepUnits, Height = Heights[place - 1] },
                ],
            };
        }
    }

    private sealed class Step(int place) : Element
    {
        protected override void Compose(Surround surround)
        {
            GameObject.Add(new Plate { Color = PlaceMark.Medals[place - 1], Radius = 20, IsHitTarget = false });
            // Raised straight into the step's own transform and taken out of the flow, so that the
            // number sits in the middle of the plate.
            new Title { Text = place.ToString(CultureInfo.InvariantCulture), Place = Place.At(Alignment.MiddleCenter) }
                .Raise(Transform, surround with { Flow = null, Side = Alignment.MiddleCenter });
        }
    }
}
