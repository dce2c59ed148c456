using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Typography;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// Writing in one of the game's sizes. A <see cref="Key"/> follows the player's language; a <see cref="Text"/> stays as it is.
/// </summary>
public abstract class Label(Lettering lettering) : Element, IInked
{
    // A long title shrinks a little before it is cut.
    private const float LeastShare = 0.8f;

    private readonly FineText graphic = new() { IsHitTarget = false };
    private Lettering lettering = lettering;
    private Language language;
    private string? key;
    private object?[] arguments = [];
    private Tone tone;

    /// <summary>null: it shows a plain <see cref="Text"/></summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            Translate();
        }
    }

    /// <summary>Fill the gaps of the text of its key.</summary>
    public object?[] Arguments
    {
        get => arguments;
        set
        {
            arguments = value;
            Translate();
        }
    }

    public string Text
    {
        get => graphic.Content;
        set
        {
            key = null;
            graphic.Content = value;
        }
    }

    public Tone Tone
    {
        get => tone;
        set
        {
            tone = value;
            graphic.Color = Surround.Theme.Of(value);
        }
    }

    internal Lettering Lettering
    {
        set
        {
            if (value == lettering) return;
            lettering = value;
            if (Stands) ShowLanguage();
        }
    }

    /// <summary>null: as its surroundings write</summary>
    public Alignment? Align { get; init; }

    /// <summary>Whether it may take several lines; otherwise it shrinks a little, and then ends in "…".</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>For numbers that change: each digit takes the same room.</summary>
    public bool IsSteady { get; init; }

    /// <summary>Whether what it stands on grows with it: the words of a button are never cut.</summary>
    protected virtual bool IsFirm => false;

    internal Graphic Graphic => graphic;

    void IInked.TakeInk(Color ink) => graphic.Color = ink;

    public override Extent Wants(Axis axis) => new(IsFirm && axis == Axis.Across ? graphic.PreferredWidth : -1, -1, -1);

    protected override string UsualName => key ?? base.UsualName;

    protected override void Compose(Surround surround)
    {
        graphic.Alignment = Align ?? surround.Side;
        graphic.Wraps = Wraps;
        graphic.LeastShare = LeastShare;
        graphic.Color = surround.Theme.Of(tone);
        GameObject.Add(graphic);
        ShowLanguage();
    }

    protected override void OnCreated()
    {
        Words.Source.Changed += ShowLanguage;
        // What was hidden until now may have missed a change.
        if (language != Stage.Fonts.Language) ShowLanguage();
    }

    protected override void OnDestroyed() => Words.Source.Changed -= ShowLanguage;

    private void ShowLanguage()
    {
        language = Stage.Fonts.Language;
        var style = lettering.In(language);
        graphic.Style = style with { HasEqualDigits = style.HasEqualDigits || IsSteady };
        Translate();
    }

    private void Translate()
    {
        if (key is not null && Stands) graphic.Content = Words.Of(key, arguments);
    }
}
