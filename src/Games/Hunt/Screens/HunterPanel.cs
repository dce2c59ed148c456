using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>One of two hunters: what his arrows have done, the time that he has for his shot, and whether he lives.</summary>
/// <param name="player">0 stands on the left and is blue, 1 on the right and orange</param>
internal sealed class HunterPanel(int player) : Element
{
    private const float WaitingAlpha = 0.6f;

    private readonly CanvasGroup group = new() { TakesHits = false };
    private readonly Strong score = new() { Name = "Score", Wraps = false };
    private readonly Symbol die = new() { Name = "IconDie", Icon = Icons.Close, Size = 40, Tone = Tone.Red, IsVisible = false };
    private readonly Meter progress = new()
    {
        Name = "Progress", Tone = player == 0 ? Tone.Blue : Tone.Orange, Thickness = 8,
        Place = Place.Bottom(new Edges(24, 8, 24, 0)),
    };
    private int shownScore = -1;

    public void ShowDead() => die.IsVisible = true;

    /// <param name="timeLeft">for the shot, from 0 to 1; null: it is not this player's turn</param>
    public void Show(int hitScore, float? timeLeft)
    {
        group.Alpha = timeLeft is null ? WaitingAlpha : 1;
        progress.Left = timeLeft ?? 0;
        if (hitScore == shownScore) return;
        shownScore = hitScore;
        score.Text = TextAutoLanguage2.GetTextByKey("game_challenge_pk_score", hitScore);
    }

    protected override void Compose(Surround surround)
    {
        var isLeft = player == 0;
        var avatar = new Face { Name = "Avatar", Size = 60 }.ShowingPlayer(player);
        var name = new Strong
        {
            Name = "Name", Text = MatchPlayers.NameOf(player), Wraps = false,
            Align = isLeft ? Alignment.MiddleLeft : Alignment.MiddleRight,
        };
        // The other one may have the same name.
        var you = new Caption
        {
            Name = "You", Key = "pk_you", Tone = isLeft ? Tone.Blue : Tone.Orange, Wraps = false,
            IsVisible = MatchPlayers.AreApart && player == GlobalData.playerIndexInRoom,
        };
        // Whatever the score leaves is for the name, which may be long.
        var names = new Column { Spacing = -4, MostWidth = 0, Share = 1, Align = name.Align, Children = [name, you] };

        GameObject.Add(group);
        GameObject.Add(new Plate { Color = Theme.Glass, Radius = 28, IsHitTarget = false });
        var within = surround with { Flow = null };
        new Row
        {
            Name = "Player", Spacing = 14, Place = Place.Filling(new Edges(18, 18, 18, 6)),
            Children = isLeft ? [avatar, names, die, score] : [score, die, names, avatar],
        }.Raise(Transform, within);
        progress.Raise(Transform, within);
    }
}
