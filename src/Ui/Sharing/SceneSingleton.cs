using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Sharing;

/// <summary>A component of which a scene has one, found wherever it stands.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    private static readonly Slot<T?> sole = new(static () => Stage.Current.Find<T>());

    /// <summary>null: no scene has an active one</summary>
    public static T? Instance => sole.Value;
}
