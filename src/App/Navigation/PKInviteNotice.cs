using System.Numerics;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>Another player asks for a match. Exactly one of its events comes.</summary>
public sealed class PKInviteNotice : Component, MenuBackInterface
{
    private const float SlideSeconds = 0.6f;
    private const float PatienceSeconds = 10;

    // Until then keys go to what it came over, and a click or a shot to nothing: it may have slid under them.
    private const float SecondsUntilHeard = 1;

    private const int SortOrder = 900;

    // Whoever looks for a match has its card in the middle.
    private static readonly Vector2 aboveMatching = Vector2.UnitY * 124;

    private readonly Area room;
    private readonly IconButton yes;
    private readonly Row answers;
    private readonly Face face = new();
    private readonly Strong name = new() { Wraps = false };
    private readonly Body tip = new() { Tone = Tone.Soft };
    private readonly Progress patience = new() { IsThin = true, Done = 1 };
    private double endsAtSeconds;
    private bool hasDoneDestroy;

    public PKInviteNotice()
    {
        yes = new IconButton { Name = "BtnYes", Icon = Icons.Check, IsPrimary = true, Clicked = Agree };
        answers = new Row
        {
            Children = [new IconButton { Name = "BtnNo", Icon = Icons.Close, Clicked = () => Answer(eventOnReject) }, yes],
        };
        room = new Area { Children = [Item()] };
    }

    /// <summary>null: it is only looked at</summary>
    public Invitation? Invitation { get; set; }

    public Action? eventOnAgree;
    public Action? eventOnReject;

    /// <summary>Nobody answered in time, or the scene ended.</summary>
    public Action? eventOnAutoDestroy;

    public void Agree() => Answer(eventOnAgree);

    public void SetAvatarSprite(int avatarID, string avatarUrl) => RoleMgr.SetAvatarToFace(face, avatarID, avatarUrl);

    public void SetNameText(string text) => name.Text = text;

    public void SetTipText(string text) => tip.Text = text;

    protected override void OnCreated()
    {
        var sheet = Sheets.Make("Sheet", room, Theme.Day, SortOrder);
        sheet.Transform.SetParent(Transform);

        // It comes in from the left, below a banner.
        var rect = room.Children[0].Rect;
        var shown = rect.AnchoredPosition;
        rect.AnchoredPosition = shown - Vector2.UnitX * rect.Width;
        Stage.Tweens.Storyboard()
            .Next(rect.SlideTo(shown, SlideSeconds))
            .Wait(PatienceSeconds)
            .Next(() => GameObject.Destroy())
            .Unscaled().On(this);
        endsAtSeconds = Clock.RealSeconds + SlideSeconds + PatienceSeconds;
        Start(Listen(sheet, answers.GameObject.Add(new CanvasGroup { TakesHits = false })));
    }

    protected override void OnFrame()
    {
        room.Rect.AnchoredPosition = PKComp.Instance.Matching is null ? Vector2.Zero : aboveMatching;
        patience.Done = (float)(endsAtSeconds - Clock.RealSeconds) / PatienceSeconds;
    }

    protected override void OnDestroyed()
    {
        OpenPages.All.Remove(this);
        if (!hasDoneDestroy) eventOnAutoDestroy?.Invoke();
    }

    bool MenuBackInterface.OnMenuBack()
    {
        Answer(eventOnReject);
        return true;
    }

    private IEnumerator<Wait> Listen(GameObject sheet, CanvasGroup deaf)
    {
        yield return Wait.RealSeconds(SecondsUntilHeard);
        deaf.TakesHits = true;
        sheet.Add(new KeyBoardNavigation { IsUrgent = true, StartAt = () => yes.GameObject.Need<Selectable>() });
        OpenPages.All.Add(this);
    }

    private Column Item() => new()
    {
        Name = "Item",
        Width = 720,
        Place = Place.At(Alignment.UpperLeft, new Edges(0, 0, 0, 132)),
        Padding = new Edges(48, 0, 0, 0),
        Children =
        [
            new Card
            {
                IsHigh = true,
                Padding = new Edges(22, 22, 18, 22),
                Children =
                [
                    new Row
                    {
                        Spacing = 16,
                        Children =
                        [
                            face,
                            new Column { Share = 1, Spacing = 0, Children = [name, tip] },
                            answers,
                        ],
                    },
                    patience,
                ],
            },
        ],
    };

    private void Answer(Action? answer)
    {
        hasDoneDestroy = true;
        GameObject.Destroy();
        answer?.Invoke();
    }
}
