using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Range.Screens;

/// <summary>One of two players who take turns: their rings of this set, and the time that is left for their shot.</summary>
internal sealed class PlayerPanel : Element
{
    private const float WaitingAlpha = 0.6f;

    private readonly CanvasGroup group = new() { TakesHits = false };
    private readonly Number score = Rings.Number("Score");
    private readonly int player;
    private readonly Meter progress;

    /// <param name="player">0 stands on the left and is blue, 1 on the right and orange</param>
    public PlayerPanel(int player)
    {
        this.player = player;
        progress = new Meter
        {
            Name = "Progress", Tone = player == 0 ? Tone.Blue : Tone.Orange, Thickness = 8,
            Place = Place.Bottom(new Edges(24, 8, 24, 0)),
        };
    }

    /// <param name="timeLeft">for the shot, from 0 to 1; null: it is not this player's turn</param>
    public void Show(float rings, float? timeLeft)
    {
        if (score.Value != rings) score.Value = rings;
        group.Alpha = timeLeft is null ? WaitingAlpha : 1;
        progress.Left = timeLeft ?? 0;
    }

    protected override void Compose(Surround surround)
    {
        var isLeft = player == 0;
        var avatar = new Face { Name = $"Avatar{player + 1}", Size = 60 }.ShowingPlayer(player);
        // Whatever the score leaves is for the name, which may be long.
        var name = new Strong
        {
            Name = $"Name{player + 1}", Text = MatchPlayers.NameOf(player), Wraps = false, MostWidth = 0, Share = 1,
            Align = isLeft ? Alignment.MiddleLeft : Alignment.MiddleRight,
        };

        GameObject.Add(group);
        GameObject.Add(new Plate { Color = Theme.Glass, Radius = 28, IsHitTarget = false });
        var within = surround with { Flow = null };
        new Row
        {
            Name = "Player", Spacing = 14, Place = Place.Filling(new Edges(18, 18, 18, 6)),
            Children = isLeft ? [avatar, name, score] : [score, name, avatar],
        }.Raise(Transform, within);
        progress.Raise(Transform, within);
    }
}
