using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Texts;

/// <summary>Shows a picture with words in it, in the player's language.</summary>
public sealed class ImageAutoLanguage : Component
{
    private static readonly Slot<LanguageFollowers<ImageAutoLanguage>> Followers
        = new(() => new(element => element.ApplyToImage()));

    /// <summary>The first stands in for a language that has none.</summary>
    public LanguageImage[] languageImages = [];

    public bool resetSize;

    public static void Init() => Followers.Value.Init();

    public static void ChangeLanguage(LanguageEnum languageEnum) => Followers.Value.Change(languageEnum);

    public static LanguageEnum GetLanguage()
    {
        Init();
        return Followers.Value.Language;
    }

    public void ApplyToImage()
    {
        if (languageImages.Length == 0) return;
        var shown = Array.Find(languageImages, image => image.language == GetLanguage()) ?? languageImages[0];
        var picture = Need<Image>();
        picture.Sprite = shown.sprite;
        if (resetSize) picture.Rect.Resize(shown.size);
    }

    protected override void OnCreated() => Init();

    protected override void OnStarted() => Followers.Value.Add(this);

    protected override void OnDestroyed() => Followers.Value.Remove(this);
}
