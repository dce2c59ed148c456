using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>
/// A thing of the world that breaks when the player presses on it, and on nothing that lies before it on a canvas.
/// </summary>
public abstract class Breakable : Component
{
    protected override void OnFrame()
    {
        if (!Stage.Input.WasPressed(MouseButton.Left) || Stage.Pointers.IsOverCanvas() || Camera.Main is not { } camera) return;
        if (Stage.Space.Cast(camera.RayThrough(Stage.Input.Pointer)) is { } hit && hit.GameObject == GameObject) Break();
    }

    protected abstract void Break();

    /// <summary>An effect that goes when its particles have run out.</summary>
    protected static void Show(GameObject effect)
    {
        if (effect.GetBelow<Particles>() is not { } particles)
        {
            effect.Stage.Log.Warning($"The effect '{effect.Name}' has no particles.");
            effect.Destroy();
            return;
        }

        particles.Play();
        effect.Destroy(particles.DurationSeconds);
    }
}
