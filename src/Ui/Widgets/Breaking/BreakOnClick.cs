using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Leaves an effect in its place.</summary>
public sealed class BreakOnClick : Breakable
{
    /// <summary>Particles. null: it just goes</summary>
    public Template? fractureEffect { get; set; }

    protected override void Break()
    {
        if (fractureEffect is not null) Show(fractureEffect.Make(Transform.Position, Transform.Rotation));
        GameObject.Destroy();
    }
}
