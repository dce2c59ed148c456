using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>A setting of two numbers that outlives the run. They are read once.</summary>
public sealed class ParamVector2Value(string saveKey, Vector2 valueDefault = default)
{
    private Vector2? value; // null: not read yet

    public Vector2 Get() => value ??= new Vector2(
        Stage.Current.Store.Number(saveKey + "_x", valueDefault.X), Stage.Current.Store.Number(saveKey + "_y", valueDefault.Y));

    public void Set(Vector2 value)
    {
        this.value = value;
        Store(value);
    }

    /// <summary>Counts from the next start on.</summary>
    public void Reset() => Store(valueDefault);

    public Vector2 GetDefault() => valueDefault;

    public string GetKey() => saveKey;

    private void Store(Vector2 value)
    {
        Stage.Current.Store.Set(saveKey + "_x", value.X);
        Stage.Current.Store.Set(saveKey + "_y", value.Y);
    }
}
