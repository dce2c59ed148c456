using Fletchwise.Engine.Scenes;

namespace Kd.Picker;

/// <summary>Keeps the table of places of a scene at hand, to turn stored codes into names.</summary>
public sealed class LocationParseComponent(string xmlFileText) : Component
{
    /// <summary>null: no scene has one now</summary>
    public static LocationParseComponent? ins { get; private set; }

    public LocationParser locationParser { get; } = new(xmlFileText);

    protected override void OnCreated() => ins = this;

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }
}
