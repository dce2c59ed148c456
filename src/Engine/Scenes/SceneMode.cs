namespace Fletchwise.Engine.Scenes;

public enum SceneMode
{
    /// <summary>In place of all others.</summary>
    Single,

    /// <summary>Beside the active one, which stays active.</summary>
    Beside,
}
