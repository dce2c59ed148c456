using Fletchwise.App.Sound;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Dialogs;

/// <summary>A question over everything else. Whoever asks fills it in right after it was made.</summary>
public abstract class Modal : Component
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
        KeyBoardNavigation.Among(GameObject);
    }

    protected void Answer(Action? answer)
    {
        AudioMgr.ins.PlayBtn();
        answer?.Invoke();
        if (willDestroyAfterClick) GameObject.Destroy();
    }
}
