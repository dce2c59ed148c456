using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device;

internal static class Presence
{
    /// <summary>The thing itself, or null when it was a part of a scene and is gone with it.</summary>
    public static T? IfPresent<T>(this T? thing) where T : class => thing is Living { IsDestroyed: true } ? null : thing;
}
