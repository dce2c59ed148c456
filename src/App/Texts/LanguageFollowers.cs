using Fletchwise.Engine.Scenes;
using FontLanguage = Fletchwise.Engine.Typography.Language;

namespace Fletchwise.App.Texts;

/// <summary>All living elements of one kind that show something else in each language.</summary>
internal class LanguageFollowers<T>(Action<T> show) where T : Component
{
    private const string StoreKey = "Language";

    private readonly List<T> living = [];
    private bool isInited;

    public event Action<LanguageEnum>? Changed;

    public LanguageEnum Language { get; private set; }

    /// <summary>The first call takes up the language that the player chose last.</summary>
    public void Init()
    {
        if (isInited) return;
        isInited = true;
        Change((LanguageEnum)Stage.Current.Store.Whole(StoreKey));
    }

    public void Add(T element)
    {
        living.Add(element);
        show(element);
    }

    public void Remove(T element) => living.Remove(element);

    public virtual void Change(LanguageEnum language)
    {
        var stage = Stage.Current;
        Language = language;
        stage.Store.Set(StoreKey, (int)language);
        stage.Fonts.Language = language switch
        {
            LanguageEnum.English => FontLanguage.English,
            LanguageEnum.Japan => FontLanguage.Japanese,
            _ => FontLanguage.Chinese,
        };

        foreach (var element in living.ToArray())
        {
            try { show(element); }
            catch (Exception exception) { stage.Log.Error($"'{element.Name}' can't show its new language", exception); }
        }

        Changed?.Invoke(language);
    }
}
