using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Sharing;

/// <summary>A component of which a scene has one, found wherever it stands.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    private static T? s_Instance;

    /// <summary>null: no scene has an active one</summary>
    public static T? Instance => s_Instance.Alive() ?? (s_Instance = Stage.Current.Find<T>());

    protected override void OnDestroyed()
    {
        if (s_Instance == this) s_Instance = null;
    }
}
