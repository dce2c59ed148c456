using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Settings;

/// <summary>
/// Whether a player sees a bow in the game's picture. Whoever holds a real one before a camera doesn't, until he asks for it.
/// Whoever has only mouse or keys does, until he hides it.
/// </summary>
public static class BowOnScreen
{
    /// <summary>In the store, for real bows: 0 or none, <see cref="ToHide"/>, <see cref="Hidden"/>.</summary>
    public const string Key = "hideInfraredBowAndArrow";

    /// <summary>In the store, for mouse and keys: 1 hides it.</summary>
    public const string MouseKey = "hideMouseBowAndArrow";

    // Only what a game has already hidden can be asked for again.
    private const int ToHide = 1, Hidden = 2;

    public static bool IsHiddenFromMouse
    {
        get => Store.Whole(MouseKey) != 0;
        set => Store.Set(MouseKey, value ? 1 : 0);
    }

    private static Store Store => Stage.Current.Store;

    /// <summary>The camera is set up: the next game hides it.</summary>
    public static void HideForCamera()
    {
        if (!Store.Has(Key)) Store.Set(Key, ToHide);
    }

    /// <summary>A game begins.</summary>
    public static void HideIfAsked()
    {
        if (Store.Whole(Key) == ToHide) Store.Set(Key, Hidden);
    }

    /// <summary>The camera will be set up anew.</summary>
    public static void ForgetCamera() => Store.Delete(Key);

    /// <summary>The player wants to see it. Beside him may be somebody who has only keys.</summary>
    public static void AskFor()
    {
        if (Store.Whole(Key) == Hidden) Store.Set(Key, 0);
        IsHiddenFromMouse = false;
    }

    /// <param name="isOnlyBow">he has no real one</param>
    public static bool IsSeen(bool isOnlyBow)
        => isOnlyBow ? !IsHiddenFromMouse : Store.Whole(Key) == 0 && UserSettings.ins.openBowAndArrow;
}
