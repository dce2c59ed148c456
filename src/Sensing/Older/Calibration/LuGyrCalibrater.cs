using System.Numerics;

namespace LuProject;

/// <summary>Takes a gyroscope's drift, learned while the controller lies still, out of its readings.</summary>
public sealed class LuGyrCalibrater
{
    // Degrees per millisecond; a turn below is noise.
    private const double Stillness = 0.0003;
    private const long NotAveraging = -1;

    public Vector3 _Average;
    public long Count = NotAveraging;

    public LuGyrCalibrater() { }
    public LuGyrCalibrater(float[] Average) => this.Average = Average;

    public float[] Average
    {
        get => [_Average.X, _Average.Y, _Average.Z];
        set => _Average = new(value);
    }

    public bool Calibration
    {
        get => Count != NotAveraging;
        set => Count = value ? 0 : NotAveraging;
    }

    public Vector3 Update(Vector3 v)
    {
        if (Calibration) _Average += (v - _Average) / ++Count;
        var turn = v - _Average;
        return turn.Length() < Stillness ? Vector3.Zero : turn;
    }
}
