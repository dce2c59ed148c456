using System.Diagnostics.CodeAnalysis;

namespace Fletchwise.Engine.Scenes;

/// <summary>Null tests that see a destroyed thing.</summary>
public static class Life
{
    public static bool Exists([NotNullWhen(true)] this Living? living) => living is { IsDestroyed: false };

    /// <summary>The thing itself, or null when it is gone: lets <c>?.</c> and <c>??</c> see a destroyed one.</summary>
    public static T? Alive<T>(this T? living) where T : Living => living is { IsDestroyed: false } ? living : null;
}
