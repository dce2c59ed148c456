using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace HyperspaceGame;

/// <summary>A counter with a window for each digit, filled up with zeros.</summary>
public sealed class Font(int slots) : Section
{
    public static readonly string[] Digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    private readonly Title[] coms = Array.ConvertAll(new Title[slots], static _ => new Title
    {
        Name = "Digit", Text = "0", Wraps = false, IsSteady = true, Width = 28, Align = Alignment.MiddleCenter,
    });

    private int _num;

    /// <summary>The number that it shows.</summary>
    public int Text
    {
        get => _num;
        set
        {
            _num = value;
            for (var i = slots - 1; i >= 0; i--, value /= 10) coms[i].Text = Digits[value % 10];
        }
    }

    /// <summary>The rounds in the magazine, which it doesn't show.</summary>
    public int Clip => GeneratingTarget.gm?.Magazine.clipsize ?? 0;

    /// <summary>As it is seen.</summary>
    public string Shown => string.Concat(coms.Select(static digit => digit.Text));

    protected override Element Build() => new Row
    {
        Spacing = 4, Align = Alignment.MiddleCenter,
        Children = Array.ConvertAll(coms, static digit => (Element)new Glass
        {
            Spacing = 0, Padding = new Edges(3, 0), Radius = 8, Children = [digit],
        }),
    };
}
