using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Server;

/// <summary>
/// Tells on the home screen how signing in goes. The player can do everything else meanwhile: it is a strip, and only its
/// button takes clicks.
/// </summary>
public sealed class AuthLoginMask : Component
{
    private const int SortOrder = 800;

    // Mostly it is done sooner: then the strip would only flash.
    private const double SecondsUntilSeen = 1;

    private static readonly Slot<AuthLoginMask?> sole = new(static () => null);

    private readonly Caption text = new() { Name = "Text", Share = 1 };
    private readonly IconButton retry;
    private readonly Card strip;
    private readonly GameObject sheet;
    private double beganSeconds;

    /// <param name="place">where no button lies</param>
    /// <param name="width">of all that there is room for</param>
    public AuthLoginMask(Place place, float width)
    {
        retry = new IconButton { Name = "BtnRetry", Icon = Icons.Restart, IsSmall = true, Clicked = OnClick_Retry };
        strip = new Card
        {
            Name = "Strip", Padding = new Edges(20, 6, 8, 8), Width = width, Place = place,
            Children = [new Row { Spacing = 8, Height = 48, Children = [text, retry] }],
        };
        sheet = Sheets.Make("Sheet", new Area { Children = [strip] }, Theme.Day, SortOrder);
    }

    /// <summary>null: the home screen doesn't stand</summary>
    public static AuthLoginMask? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Another server answers than last time; null: nobody can be asked about it</summary>
    public Action? AskForTrust { get; init; }

    public void SetVisiable(bool visible)
    {
        if (!strip.IsVisible) beganSeconds = Clock.RealSeconds;
        strip.IsVisible = visible;
        retry.IsVisible = false;
        if (visible) SetText("home_loginAuth");
    }

    public bool IsVisiable() => strip.IsVisible;

    public void SetRetryCount(int count)
    {
        if (IsVisiable()) SetText("home_loginAuthRetry", count);
    }

    public void SetAutoRetryFail()
    {
        if (!IsVisiable()) return;
        SetText("home_loginAuthFail");
        retry.IsVisible = true;
    }

    /// <param name="key">of a text; one in Chinese is its own key</param>
    public void SetText(string key, params object?[] arguments) => (text.Key, text.Arguments) = (key, arguments);

    /// <summary>Whoever needs the server now has not to press the button first.</summary>
    public void RetryFailed()
    {
        if (retry.IsVisible && !FirstVisit.IsAnother) OnClick_Retry();
    }

    public void OnClick_Retry()
    {
        if (FirstVisit.IsAnother && AskForTrust is not null) AskForTrust();
        else UserPlayer.ConnectServer();
    }

    protected override void OnCreated()
    {
        ins = this;
        sheet.Transform.SetParent(Transform);
        SetVisiable(false);
    }

    // Its place is free on the home screen only: elsewhere buttons lie there.
    protected override void OnAfterFrame()
        => sheet.IsSwitchedOn = OpenPages.All.Count == 0 && Clock.RealSeconds - beganSeconds >= SecondsUntilSeen;
}
