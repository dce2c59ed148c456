using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Dialogs;

/// <summary>
/// A question over everything else. Whoever asks fills it in right after it was made. The back key answers it with the least that
/// there is.
/// </summary>
public abstract class Modal : Component, MenuBackInterface
{
    private const int OrderAboveScreens = 800;

    /// <summary>Shown where there is no <see cref="textKey"/>.</summary>
    public string text = "";

    /// <summary>null: a plain <see cref="text"/></summary>
    public string? textKey;

    /// <summary>Fill the gaps of the text of its key.</summary>
    public object[] textFormatArgs = [];

    /// <summary>Read after an answer.</summary>
    public bool willDestroyAfterClick = true;

    bool MenuBackInterface.OnMenuBack()
    {
        Answer(Refusal);
        return willDestroyAfterClick;
    }

    /// <summary>null: to close it is enough</summary>
    protected virtual Action? Refusal => null;

    protected static T Show<T>() where T : Modal, new()
    {
        var canvas = Sheets.Make(typeof(T).Name, new Area(), Theme.Day, OrderAboveScreens);
        return canvas.Add<T>();
    }

    /// <summary>The buttons, the safe answer first.</summary>
    protected abstract Element[] BuildAnswers();

    protected override void OnStarted()
    {
        var words = new Strong { Name = "Text" };
        if (textKey is null) words.Text = text;
        else (words.Key, words.Arguments) = (textKey, textFormatArgs);
        new Dialog
        {
            Name = "Frame", Spacing = 32, Width = 640, Children = [words, new Row { IsEven = true, Children = BuildAnswers() }],
        }.Raise(GameObject.NeedChild("Sheet").Transform, new Surround(Theme.Day));
        GameObject.Add(new KeyBoardNavigation());
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected void Answer(Action? answer)
    {
        answer?.Invoke();
        if (!willDestroyAfterClick) return;
        // The answer may have asked the next question: its card stays light.
        Shade.Linger(OrderAboveScreens - 1);
        GameObject.Destroy();
    }
}
