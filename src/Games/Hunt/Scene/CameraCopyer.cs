using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>
/// Lets other cameras see the air and the background of one: the world must not change when they take the view.
/// </summary>
internal sealed class CameraCopyer : Component
{
    public required GameObject src { get; init; }

    public required GameObject dest1 { get; init; }

    /// <summary>null: there is but one</summary>
    public GameObject? dest2 { get; init; }

    /// <summary>The mist of one camera before another, in the place of what that one had.</summary>
    public static void CopyMist(Camera from, Camera to)
    {
        if (from.Get<Mist>() is not { } model) return;
        var mist = to.Get<Mist>() ?? to.GameObject.Add(new Mist());
        (mist.PerMeter, mist.FromMeters, mist.Enabled) = (model.PerMeter, model.FromMeters, model.Enabled);
    }

    protected override void OnCreated()
    {
        Give(dest1);
        if (dest2 is not null) Give(dest2);
    }

    private void Give(GameObject other)
    {
        if (src.Get<Camera>() is not { } model || other.Get<Camera>() is not { } camera) return;
        CopyMist(model, camera);
        camera.Background = model.Background;
    }
}
