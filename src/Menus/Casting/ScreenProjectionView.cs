/*
 * Lets the player pick a television and stop casting to it, in two stages: the list or search
 * sign, then the connected device. OnFrame asks for a ScreenProjection until there is one; the
 * library's messages then arrive through MsgReceiver, and Hear turns them into the list or the
 * password panel. Pick connects and shows the second stage, while Stop releases the projection and
 * starts the cycle again. The view may be hidden while casting goes on, and Show brings the same
 * one back.
 */
using System.Text.Json;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Casting;

/// <summary>Which televisions there are, and the one that shows the game now.</summary>
public sealed class ScreenProjectionView : ViewBase
{
    // Right above the menus.
    private const int Order = 2;
    private const float RowUnits = 88;

    private static readonly Slot<ScreenProjectionView?> sole = new(static () => null);

    /// <summary>
    /// Keyed by uid: a television listed twice gets one row, with the later name.
    /// </summary>
    private readonly Dictionary<string, CastDeviceServiceInfo> deviceMap = [];
    private readonly Column list = new() { Name = "List", Spacing = 14 };
    private readonly Empty search = new() { Icon = Icons.Cast, Key = "cast_search" };
    private readonly Button btnResolution = new() { Name = "Resolution", IsSmall = true };
    private readonly Title textDeviceLabel = new() { Name = "Device", Wraps = false };
    private readonly Strong lines = new() { Name = "Lines", Tone = Tone.Green };
    private readonly Column stage1, stage2;
    /// <summary>
    /// True while a ScreenProjection is wanted but not there: from creation, and again after Stop.
    /// </summary>
    private bool _needReinitSDK;

    public ScreenProjectionView()
    {
        btnResolution.Clicked = SwitchResolution;
        stage1 = new Column { Name = "Stage1", Spacing = 24, Share = 1, Children = [list, search] };
        stage2 = new Column
        {
            Name = "Stage2", Spacing = 18, Share = 1, Align = Alignment.MiddleCenter, IsVisible = false,
            Children =
            [
                new Symbol { Icon = Icons.Cast, Size = 96, Tone = Tone.Blue }, textDeviceLabel, lines,
                new PrimaryButton { Name = "BtnStop", Key = "cast_stop", Clicked = Stop },
            ],
        };
    }

    /// <summary>null: it isn't open, and nothing is cast</summary>
    public static ScreenProjectionView? ins { get => sole.Value; private set => sole.Value = value; }

    private static string ResolutionLabel => ScreenProjection.mirrorResolutionID == 1 ? "720P" : "1080P";

    /// <summary>Again as it was left, or anew.</summary>
    public static void Show()
    {
        if (ins is { } hidden) hidden.GameObject.IsSwitchedOn = true;
        else ViewTemplates.Make(new ScreenProjectionView()).Persist();
    }

    /// <summary>Casting goes on without it.</summary>
    public void OnClick_Back()
    {
        // Hiding keeps this view and its subscription, so the stage is still right when Show
        // switches it on again. With no device, the search ends along with the view.
        if (ScreenProjection.ins?.HasDeviceInConnect() == true)
        {
            GameObject.IsSwitchedOn = false;
            return;
        }

        ScreenProjection.Release();
        GameObject.Destroy();
    }

    protected override int? SortOrder => Order;

    protected override Element Build() => new Page
    {
        Key = "cast_title", Back = OnClick_Back, Tools = [btnResolution],
        Content = new Card { Padding = 32, Children = [stage1, stage2] },
    };

    protected override void OnCreated()
    {
        ins = this;
        btnResolution.Text = ResolutionLabel;
        MsgReceiver.ins.onMessage += Hear;
        _needReinitSDK = true;
    }

    protected override void OnFrame()
    {
        if (!_needReinitSDK) return;
        ScreenProjection.Init();
        // Init makes nothing for half a second after a release, or where no library is set, so the
        // flag stays up and the next frame asks again.
        _needReinitSDK = ScreenProjection.ins is null;
    }

    protected override void OnDestroyed()
    {
        ins = null;
        MsgReceiver.ins.onMessage -= Hear;
    }

    private void Hear(string tag, string payload)
    {
        // ScreenProjection shows the text of every error itself; only this one also needs an
        // answer from the player.
        if (tag == "cast.onBrowse") Read(payload);
        else if (tag == "cast.onError" && payload == ScreenProjection.AsksForPassword) new PasswordPanel().Open(this);
    }

    private void Read(string payload)
    {
        CastDeviceServiceInfo[]? found;
        // Text that can't be parsed leaves the list on screen as it was, whereas a JSON null
        // counts as an empty list.
        try { found = JsonSerializer.Deserialize<CastDeviceServiceInfo[]>(payload); }
        catch (JsonException exception)
        {
            Log.Warning($"A list of televisions can't be read: {exception.Message}");
            return;
        }

        // Each message replaces the whole list, so a television that is no longer named in it
        // disappears.
        deviceMap.Clear();
        // The deserializer can leave uid or name null although the record declares them otherwise;
        // such entries, and null ones, are dropped.
        foreach (var device in found ?? [])
            if (device is { uid.Length: > 0, name: not null }) deviceMap[device.uid] = device;
        ShowList();
    }

    private void ShowList()
    {
        list.Fill(deviceMap.Values, device => new CardButton
        {
            Name = device.uid, Height = RowUnits, Padding = new Edges(24, 16), Clicked = () => Pick(device),
            Children =
            [
                new Row
                {
                    Spacing = 18, Share = 1,
                    Children = [new Symbol { Icon = Icons.Screen }, new Strong { Text = device.name, Wraps = false }],
                },
            ],
        });
        search.IsVisible = deviceMap.Count == 0;
    }

    private void Pick(CastDeviceServiceInfo device)
    {
        // Right after a release there may be no projection yet; the press then does nothing.
        if (ScreenProjection.ins is not { } projection) return;
        ChangeStage(2);
        (textDeviceLabel.Text, lines.Text) = (device.name, ResolutionLabel);
        // Connect comes before StopBrowse: it notes the device as connecting, and when the library
        // reports that browsing stopped, ScreenProjection sees that and doesn't start the search
        // anew.
        projection.Connect(device.uid, device.name);
        projection.StopBrowse();
    }

    private void Stop()
    {
        // Releasing also drops the connected device. The flag then makes OnFrame set up a new
        // projection, which browses once it is authorised.
        ScreenProjection.Release();
        ChangeStage(1);
        _needReinitSDK = true;
    }

    private void ChangeStage(int stage)
    {
        (stage1.IsVisible, stage2.IsVisible) = (stage == 1, stage == 2);
        // The old finds belong to the released projection, so going back to the first stage
        // empties them and brings the search sign back.
        if (stage != 1) return;
        deviceMap.Clear();
        ShowList();
    }

    private void SwitchResolution()
    {
        // Swaps the two values: 1 % 2 + 1 is 2, and 2 % 2 + 1 is 1. StartMirror reads the number
        // when it is called, so a change counts from the next start on.
        ScreenProjection.mirrorResolutionID = ScreenProjection.mirrorResolutionID % 2 + 1;
        btnResolution.Text = ResolutionLabel;
    }
}
