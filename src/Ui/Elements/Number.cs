using System.Globalization;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A number that changes: a score, a time. It doesn't tremble, and can count up to its value.</summary>
public sealed class Number(Lettering lettering = Lettering.Number) : Label(lettering)
{
    private const float CountSeconds = 1;

    private readonly Lettering usual = lettering;
    private double value;
    private string format = "0";
    private Tween? counting; // null: it never counted

    /// <summary>As .NET writes it: "0.0", "0 %".</summary>
    public string Format
    {
        get => format;
        set
        {
            format = value;
            Show(this.value);
        }
    }

    /// <summary>In the next smaller size, for a place that holds one digit.</summary>
    public bool IsNarrow { set => Lettering = value ? Lettering.Display : usual; }

    public double Value
    {
        get => value;
        set
        {
            counting?.Kill();
            this.value = value;
            Show(value);
        }
    }

    /// <summary>Runs from its value to another one within a second.</summary>
    public void CountTo(double end)
    {
        var from = value;
        Value = end;
        Show(from);
        counting = Stage.Tweens.Number(0, 1, CountSeconds, share => Show(from + (end - from) * share))
            .Eased(Ease.OutQuad).Unscaled().On(this);
    }

    private void Show(double shown) => Text = shown.ToString(format, CultureInfo.InvariantCulture);
}
