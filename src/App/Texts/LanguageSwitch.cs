namespace Fletchwise.App.Texts;

/// <summary>Changes the language of everything on screen, and of the next start.</summary>
public static class LanguageSwitch
{
    public static void To(LanguageEnum language)
    {
        TextAutoLanguage.ChangeLanguage(language);
        TextAutoLanguage2.ChangeLanguage(language);
        ImageAutoLanguage.ChangeLanguage(language);
    }
}
