/*
 * Reads and writes one number in the current stage's store under saveKey, holding no copy itself.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>A setting that outlives the run.</summary>
public sealed class ParamFloatValue(string saveKey, float valueDefault)
{
    public float Get() => Stage.Current.Store.Number(saveKey, valueDefault);

    /// <summary>
    /// The cast drops the fraction: 0.8 becomes 0.
    /// </summary>
    public int Whole => (int)Get();

    public void Set(float value) => Stage.Current.Store.Set(saveKey, value);

    public void Reset() => Set(valueDefault);

    public float GetDefault() => valueDefault;

    public string GetKey() => saveKey;
}
