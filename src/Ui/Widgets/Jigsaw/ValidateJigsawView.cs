using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Widgets.Jigsaw;

/// <summary>Lets a person through, and hardly a program: a piece of a picture has to be pushed into its gap.</summary>
public sealed class ValidateJigsawView : Popup
{
    private const float SecondsToSeeIt = 1;

    private readonly Heading label = new() { Key = "ValidateJigsawView_label", Align = Alignment.MiddleLeft, Share = 1 };
    private readonly Body tip = new() { Key = "ValidateJigsawView_tip", Tone = Tone.Soft, Align = Alignment.MiddleLeft };
    private readonly Chip praise = new()
    {
        Key = "ValidateJigsawView_ok", Icon = Icons.Check, Tone = Tone.Green, Place = Place.At(Alignment.MiddleCenter),
        IsVisible = false,
    };
    private readonly JigsawPicture picture = new();
    private readonly JigsawTrack track = new();

    /// <summary>The player closed it. null: nobody wants to know</summary>
    public Action? onQuit { get; set; }

    /// <summary>The piece fits, and the dialog is gone. null: nobody wants to know</summary>
    public Action? onComplete { get; set; }

    public void SetTextLabel(string text) => label.Text = text;

    public void SetTextTip(string text) => tip.Text = text;

    public void SetTextOK(string text) => praise.Text = text;

    public void OnClick_Close()
    {
        Close();
        onQuit?.Invoke();
    }

    protected override Func<Selectable?>? StartAt => () => track.Handle.GameObject.Get<Selectable>();

    protected override Dialog Build() => new()
    {
        Children =
        [
            new Row { Children = [label, new IconButton { Icon = Icons.Close, IsSmall = true, Clicked = OnClick_Close }] },
            tip,
            picture,
            track,
        ],
    };

    protected override void Compose(Surround surround)
    {
        base.Compose(surround);
        praise.Raise(picture.Transform, surround with { Flow = null });
    }

    protected override void OnStarted()
    {
        // The gap goes by the size of the picture.
        Stage.Canvases.Rebuild(Transform);
        picture.Jigsaw.InitRandomPosition();
        track.Handle.onDrag += picture.Jigsaw.SetCurrentPositionByPercent;
        track.Handle.onEndDrag += Check;
    }

    private void Check(float value)
    {
        picture.Jigsaw.SetCurrentPositionByPercent(value);
        if (!picture.Jigsaw.IsFit()) return;

        track.Handle.Enabled = false;
        praise.IsVisible = true;
        After(SecondsToSeeIt, () =>
        {
            Close();
            onComplete?.Invoke();
        });
    }
}
