using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;

namespace DuckHunter;

/// <summary>Pictures in a row that come, go and blink: the shots that are left, the ducks of a level.</summary>
public sealed class IconRow : Element
{
    private const float BlinkSeconds = 0.2f, LineUnits = 7;

    private Image[] icons = [];
    private Image? line; // null: it isn't composed yet
    private float[] dimmest = []; // 1: this one doesn't blink
    private float seconds;

    public required int Count { get; init; }

    public required float Size { get; init; }

    /// <summary>null: nothing yet</summary>
    public Sprite? Usual { get; init; }

    public float UsualAlpha { get; init; } = 1;

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new Extent(Count * Size, Count * Size, -1) : new Extent(Size, Size, -1);

    public bool IsBlinking(int index) => dimmest[index] < 1;

    public void Show(int index, bool isShown) => icons[index].Enabled = isShown;

    /// <summary>A line below the first of them: so many are needed.</summary>
    public void Underline(int count)
    {
        if (line is not null) line.Rect.SizeDelta = new(count * Size - 8, LineUnits);
    }

    /// <summary>Whole and bright.</summary>
    public void Set(int index, Sprite? picture)
    {
        icons[index].Sprite = picture;
        icons[index].Color = Color.White;
        Steady(index);
    }

    public void Steady(int index)
    {
        dimmest[index] = 1;
        icons[index].Shade = Color.White;
    }

    /// <summary>All that blink do so together.</summary>
    /// <param name="dimmest">the least of it that is seen</param>
    public void Blink(int index, float dimmest)
    {
        icons[index].Color = Color.White;
        this.dimmest[index] = dimmest;
        seconds = 0;
    }

    protected override void Compose(Surround surround)
    {
        icons = new Image[Count];
        dimmest = new float[Count];
        line = new Image { Color = "#FFC53A", IsHitTarget = false };
        Add("Line", RectTransform.Standing(Alignment.LowerLeft, 0, LineUnits, 4, -LineUnits), line);
        for (var i = 0; i < Count; i++)
        {
            icons[i] = new Image
            {
                Sprite = Usual, KeepsAspect = true, IsHitTarget = false, Color = Color.White.WithAlpha(UsualAlpha),
            };
            dimmest[i] = 1;
            Add($"Icon{i + 1}", RectTransform.Standing(Alignment.MiddleLeft, Size - 4, Size - 4, i * Size + 2), icons[i]);
        }
    }

    protected override void OnFrame()
    {
        seconds += Clock.FrameSeconds;
        var share = seconds % BlinkSeconds / BlinkSeconds;
        for (var i = 0; i < icons.Length; i++)
            if (dimmest[i] < 1)
                icons[i].Shade = Color.White.WithAlpha(1 - (1 - dimmest[i]) * share);
    }
}
