namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Reads a curve sample by sample, exact every 16 samples and straight between them.</summary>
internal struct Glide(Curve curve)
{
    private const int Stride = 16;

    private int index;
    private float value, step;

    public float Next() => index++ % Stride != 0 ? value += step : Refresh();

    private float Refresh()
    {
        var at = index - 1;
        value = (float)curve.At(at / (double)Signal.Rate);
        step = curve.IsConstant ? 0 : ((float)curve.At((at + Stride) / (double)Signal.Rate) - value) / Stride;
        return value;
    }
}
