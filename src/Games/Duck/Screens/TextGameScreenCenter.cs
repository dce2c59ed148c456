using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;

namespace DuckHunter;

/// <summary>Says in the middle of the picture what happens now. Each caption takes the place of the one before.</summary>
public sealed class TextGameScreenCenter : Section
{
    private readonly Display _mainText = new() { Name = "_mainText", Align = Alignment.MiddleCenter };
    private Storyboard? _mainSequence; // null: nothing was to say yet

    /// <summary>null: no ducks are hunted</summary>
    public static TextGameScreenCenter? Instance => GameManager.Instance?.Captions;

    /// <param name="args">fill the gaps of the text</param>
    /// <param name="onComplete">null: nothing follows</param>
    public void ShowText(TextName textName, object?[]? args = null, Action? onComplete = null)
    {
        _mainSequence?.Kill();
        var (key, start, fadeIn, hold, fadeOut) = Of(textName);
        _mainText.Text = "";
        if (key.Length > 0) (_mainText.Arguments, _mainText.Key) = (args ?? [], key);
        Alpha = start;
        if (fadeIn + hold + fadeOut == 0)
        {
            onComplete?.Invoke();
            return;
        }

        _mainSequence = Stage.Tweens.Storyboard();
        if (fadeIn > 0) _mainSequence.Next(Fade(0, 1, fadeIn));
        if (hold > 0) _mainSequence.Wait(hold);
        if (fadeOut > 0) _mainSequence.Next(Fade(1, 0, fadeOut));
        if (onComplete is not null) _mainSequence.Next(onComplete);
        _mainSequence.On(this);
    }

    /// <summary>Of the letters alone: their rim fades with them, and sooner.</summary>
    private float Alpha
    {
        set
        {
            var letters = _mainText.GameObject.Need<Graphic>();
            letters.Color = letters.Color.WithAlpha(value);
        }
    }

    protected override Element Build() => _mainText;

    protected override void OnCreated() => _mainText.GameObject.Add(new Outline { Color = "#10282B", Width = 4 });

    /// <summary>The text's key, how much of it is seen at first, and its times in seconds.</summary>
    private static (string Key, float Start, float FadeIn, float Hold, float FadeOut) Of(TextName name) => name switch
    {
        TextName.GAME_START => ("SC-GAME_START", 1, 0, 0, 0),
        TextName.GAME_START_HIDE => ("SC-GAME_START", 0, 0, 0, 0),
        TextName.GAME_START_FADEOUT => ("SC-GAME_START", 1, 0, 0, 0.5f),
        TextName.ROUND_X => ("SC-ROUND_X", 0, 0.3f, 2.4f, 0.3f),
        TextName.SUPER_ARCHER => ("SC-SUPER_ARCHER", 1, 0, 2.5f, 0.5f),
        TextName.GAME_OVER => ("SC-GAME_OVER", 1, 0, 3, 0),
        // Jubilation needs no words.
        TextName.GAME_COMPLETED => ("", 1, 0, 3, 0),
        TextName.FLY_AWAY => ("SC-FLY_AWAY", 1, 0, 2, 0.5f),
        _ => throw new ArgumentOutOfRangeException(nameof(name), name, "No such caption."),
    };

    private ValueTween<float> Fade(float from, float to, float seconds)
        => Stage.Tweens.Number(from, to, seconds, alpha => Alpha = alpha).Eased(Ease.Linear);
}
