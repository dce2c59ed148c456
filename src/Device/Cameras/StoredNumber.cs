using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>A setting that outlives the run.</summary>
public sealed class StoredNumber(string key, float usual)
{
    public float Get() => Stage.Current.Store.Number(key, usual);

    public void Set(float value) => Stage.Current.Store.Set(key, value);
}
