using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Range.Targets;

/// <summary>"30 m  +9.6" below the close-up of the target. The last result stays until there is another one.</summary>
public sealed class CloseUpCaption
{
    private readonly Strong distance = new() { Name = "Distance", Wraps = false, Share = 1, Align = Alignment.MiddleLeft };
    private readonly Strong result = new() { Name = "Result", Wraps = false, IsSteady = true };
    private int shownMeters = -1;

    public CloseUpCaption() => Element = new Row
    {
        Name = "Caption", Place = Place.Bottom(new Edges(22, 12, 22, 0)), Children = [distance, result],
    };

    public Element Element { get; }

    /// <summary>At another distance another game begins.</summary>
    public void ShowDistance(float meters)
    {
        var whole = (int)MathF.Round(meters);
        if (whole == shownMeters) return;
        shownMeters = whole;
        (distance.Key, distance.Arguments) = ("distance_meters", [whole]);
        result.Text = "";
    }

    /// <param name="rings">0: it has missed</param>
    public void ShowResult(float rings)
    {
        result.Tone = rings > 0 ? Tone.Gold : Tone.Soft;
        if (rings > 0) result.Text = "+" + Rings.Write(rings);
        else result.Key = "game_miss";
    }
}
