namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Reads a ramp sample by sample, exact every 16 samples and straight between them.</summary>
internal struct Glide(Ramp ramp)
{
    private const int Stride = 16;

    private int index;
    private float value, step;

    public float Next() => index++ % Stride != 0 ? value += step : Refresh();

    private float Refresh()
    {
        var at = index - 1;
        value = (float)ramp.At(at / (double)Signal.Rate);
        step = ramp.IsConstant ? 0 : ((float)ramp.At((at + Stride) / (double)Signal.Rate) - value) / Stride;
        return value;
    }
}
