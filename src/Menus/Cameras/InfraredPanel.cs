using System.Globalization;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;
using MARLUVC;

namespace Fletchwise.Menus.Cameras;

/// <summary>For developers: what the camera sees, what the search makes of it, and everything that can be set.</summary>
[Template("Prefabs/Views/Home/" + nameof(InfraredPanel))]
public sealed class InfraredPanel : ViewBase
{
    private const int ButtonOrder = 1900;
    private const float LeftUnits = 480;
    private const double SecondsBetweenStates = 0.5;
    private const int Result = 3; // the number of the picture with the lines that a search chose
    private const string NameOfCamera = "infrared_camera";

    private static readonly string[] textureNames =
    [
        "ScreenAOriginal", "SemiAutoSegmentB", "BlackWhiteContrastC", "RecognitionResultD", "ColorContrastOverlayE",
        "SemiAutoAlternativeF", "infrared_lights", "infrared_room",
    ];

    private readonly CameraPreview preview = new() { Width = LeftUnits, Height = LeftUnits * 3 / 4, ShowsFound = true };
    private readonly CameraPreview largePreview = new() { ShowsFound = true };
    private readonly Area large;
    private readonly Button picture = new() { Key = NameOfCamera, Icon = Icons.Next, Share = 1 };
    private readonly Menu found;
    private int shown = -1; // the number of a picture of the search; -1: the camera's newest
    private readonly Caption state = new() { Tone = Tone.Soft };
    private double toldSeconds;

    public InfraredPanel()
    {
        picture.Clicked = () => Show(shown == textureNames.Length - 1 ? -1 : shown + 1);
        large = new Area
        {
            Name = "Large", IsVisible = false,
            Children =
            [
                largePreview,
                new IconButton { Icon = Icons.Back, Clicked = GoBack, Place = Place.At(Alignment.UpperLeft, new Edges(48, 28)) },
            ],
        };
        found = new Menu
        {
            Entries = ["AutoRecognition", "SemiAutoRecognition", "ManualRecognition"], Chosen = -1, Changed = Select,
        };
    }

    private static InfraredDemo Hub => InfraredDemo.ins ?? throw new InvalidOperationException("No game runs.");

    private static InfraredCameraHelper Helper => InfraredCameraHelper.GetInstance();

    /// <summary>A button for it, over every screen and game.</summary>
    public static void AddButton()
    {
        var see = new IconButton
        {
            Name = "BtnSee", Icon = Icons.Camera, IsSmall = true, Clicked = OnClick_See, Place = Place.At(Alignment.LowerLeft),
        };
        Sheets.Make("InfraredDemo", new Area { Children = [see] }, Theme.Night, ButtonOrder).Persist();
    }

    /// <summary>Opens it, or closes it.</summary>
    public static void OnClick_See()
    {
        if (Stage.Current.Find<InfraredPanel>() is null) ViewMgr.Instance.ShowView<InfraredPanel>();
        else OnClick_Back();
    }

    public static void OnClick_Back() => ViewMgr.Instance.DestroyView<InfraredPanel>();

    /// <summary>Keeps a picture of the search in the data folder.</summary>
    public void SaveTextureToLocal(int index)
    {
        if (ScreenLocate.Main?.OutputTexture(index) is not { } texture)
        {
            Log.Warning($"Invalid texture index or texture is null.index:{index}");
            return;
        }

        var name = TextAutoLanguage2.GetTextByKey(textureNames[index]);
        var time = DateTime.Now.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture);
        var path = Path.Combine(Stage.Installation.DataFolder, $"{time}_Texture_{index}_{name}.png");
        try
        {
            File.WriteAllBytes(path, texture.ToPng());
            Log.Info($"Texture saved as: {path}");
            PopupMgr.ins.ShowTipTop(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{path}' can't be written: {failure.Message}");
        }
    }

    public void SaveAllTexturesToLocal()
    {
        for (var i = 0; i < textureNames.Length; i++) SaveTextureToLocal(i);
    }

    protected override Element Build() => new Area { Children = [BuildPage(), large] };

    protected override void OnCreated()
    {
        Helper.IsWanted = true;
        large.GameObject.Add(new KeyBoardNavigation());
    }

    protected override void OnFrame()
    {
        preview.Still = largePreview.Still = shown < 0 ? null : ScreenLocate.Main?.OutputTexture(shown);
        if (Stage.Input.WasPressed(Key.Z)) found.Chosen = 2;
        if (Stage.Input.WasPressed(Key.X)) found.Chosen = 1;
        if (Stage.Input.WasPressed(Key.C)) found.Chosen = 0;
        if (Stage.Input.HasControl && Stage.Input.WasPressed(Key.Return)) Stage.Screen.IsFullScreen = !Stage.Screen.IsFullScreen;
        if (Clock.RealSeconds - toldSeconds < SecondsBetweenStates || ScreenLocate.Main is not { } camera) return;
        toldSeconds = Clock.RealSeconds;
        var (size, framesPerSecond) = (camera.getUVCCameraInfoSize, 1 / Math.Max(Clock.FrameSeconds, 0.001f));
        var corners = camera.PrintVector2List(ScreenLocate.quadVectorList);
        state.Text = $"{size.X}*{size.Y}  FPS:{framesPerSecond:N0}  {corners}";
    }

    protected override void OnDestroyed() => InfraredDemo.ins?.RestorePositioningData();

    private Page BuildPage() => new()
    {
        Key = "DebugInfrared", Back = GoBack,
        Content = new Row
        {
            Spacing = 28, Stretches = true,
            Children =
            [
                new Column { Width = LeftUnits, Children = [preview, PictureBar(), state, .. Actions(), found] },
                new Card { Share = 1, Children = [.. Levels()] },
            ],
        },
    };

    private Row PictureBar() => new()
    {
        Children =
        [
            picture,
            new IconButton { Name = "Enlarge", Icon = Icons.Screen, IsSmall = true, Clicked = () => large.IsVisible = true },
        ],
    };

    /// <param name="index">as <see cref="shown"/></param>
    private void Show(int index)
    {
        shown = index;
        picture.Key = shown < 0 ? NameOfCamera : textureNames[shown];
    }

    private void GoBack()
    {
        if (large.IsVisible) large.IsVisible = false;
        else OnClick_Back();
    }

    private static void Select(int index)
    {
        var tag = index switch
        {
            0 => ScreenLocate.ScreenIdentificationTag.Auto,
            1 => ScreenLocate.ScreenIdentificationTag.SemiAuto,
            _ => ScreenLocate.ScreenIdentificationTag.Manual,
        };
        if (ScreenLocate.Main?.SelectScreenAfterLocate(tag) == true) ScreenLocate.Main.UpdateQuadVectorList();
    }

    /// <summary>Others have no light that a camera could see.</summary>
    private static void WithLight(Action search)
    {
        if (PlayerAim.First.FollowsLight) search();
        else PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey("Connect_Tip_Infrared"));
    }

    private static void ClearAll()
    {
        var question = ModalView.Show();
        (question.textKey, question.isDanger) = ("infrared_clear-question", true);
        question.onAgree = static () =>
        {
            Stage.Current.Store.DeleteAll();
            Stage.Current.Store.Flush();
            Stage.Current.Shell?.Restart();
        };
    }

    /// <summary>It leads back here, and not to the first targets.</summary>
    private static void OpenWizard()
    {
        if (Doors.ShowPath(ViewManager2.Path_InfraredScreenPositioningView) is { } wizard)
            wizard.Need<InfraredScreenPositioningView>().enterFromInfraredDemo = true;
    }

    /// <summary>Where the lights point, on a black screen. The back key ends it.</summary>
    private static void ShowMap()
    {
        if (Helper.IsScreenLoateOK()) ScreenLocate.Main?.ToMode(ScreenLocate.Mode.ScreenMap);
        else PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey("find-screen_title"));
    }

    private static void Search()
    {
        Hub.ResetCenterOffset();
        Hub.ResetPositioningData(false);
        Helper.EnterScreenLocateManualAuto();
    }

    /// <summary>A search that went wrong, here or at a player's home.</summary>
    private void Repeat()
    {
        if (ScreenLocate.Main?.ScreenIdentification.DebugImage() == true) Show(Result);
    }

    private static void Flip(CameraMirror mirror, Action flip)
    {
        Hub.mirrorIndex.Set((int)mirror);
        flip();
    }

    private Element[] Actions() =>
    [
        Does("find-screen_title", static () => WithLight(OpenWizard)),
        Does("find-screen_start", static () => WithLight(Search)),
        Does("infrared_repeat", Repeat),
        Does("infrared_map", static () => WithLight(ShowMap)),
        Does("infrared_flip-across", static () => Flip(CameraMirror.HORIZONTAL, Helper.onFlipHorizontally)),
        Does("infrared_flip-upright", static () => Flip(CameraMirror.VERTICAL, Helper.onFlipVertically)),
        Does("infrared_save", () => SaveTextureToLocal(Math.Max(shown, 0))),
        Does("infrared_save-all", SaveAllTexturesToLocal),
    ];

    private Element[] Levels() =>
    [
        .. CameraLevel.All,
        new InfraredResolution(),
        Level("infrared_shake", 0, 20, Hub.shakeFilterValue.Get(), Hub.SetShakeFilterValue),
        Level("infrared_light", 0, 1, Hub.infraredFileterValue.Get(), Hub.SetInfraredFilterValue),
        Level("infrared_pictures", 1, 100, Hub.captureValue.Get(), Hub.SetCaptureValue),
        Level("infrared_delay", 0, 100, Hub.delayValue.Get(), Hub.SetDelayValue),
        Level("infrared_line", 1, 20, Hub.lineWidth.Get(), Hub.lineWidth.Set),
        Level("infrared_fan", 1, 200, Hub.fanWidth.Get(), Hub.fanWidth.Set),
        Nearness(),
        Does("infrared_usual", Reset),
        Does("infrared_off-on", static () =>
        {
            if (Helper.GetUVCCameraInfo()?.IsPreviewing == true) Helper.onStopPreview();
            else Helper.onStartPreview();
        }),
        Does("infrared_two", static () => Helper.SetSinglePoint(!Helper.IsSinglePoint())),
        Does("infrared_forget-guides", static () => Hub.OnClickClearInfraredGuider()),
        new DangerButton { Key = "infrared_clear-all", Clicked = ClearAll },
    ];

    private static void Reset()
    {
        Hub.resetUVCData();
        Hub.OnClick_Reset();
        OnClick_Back();
        ViewMgr.Instance.ShowView<InfraredPanel>();
    }

    /// <summary>How far beside the player's own corners a search looks; never only at them.</summary>
    private static Row Nearness() => Level(
        "infrared_near", 0, 1, ScreenLocate.Main?.ReDoLocateCalibrationThreshold ?? 0,
        static value => ScreenLocate.Main?.SetReDoLocateCalibrationRatio(value),
        static value => value == 0 ? "0.01" : value.ToString("f2", CultureInfo.InvariantCulture));

    private static Row Level(
        string key, float least, float most, float value, Action<float> set, Func<float, string>? shown = null)
    {
        shown ??= static value => value.ToString("f1", CultureInfo.InvariantCulture);
        var number = new Body { Text = shown(value), Width = 56, Align = Alignment.MiddleRight };
        var slider = new Slider { Min = least, Max = most, Value = value, Share = 1 };
        slider.Changed = chosen =>
        {
            set(chosen);
            number.Text = shown(chosen);
        };
        return new Row
        {
            Spacing = 16, Children = [new Body { Key = key, Width = 150, Align = Alignment.MiddleLeft }, slider, number],
        };
    }

    private static Button Does(string key, Action act) => new() { Key = key, Clicked = act };
}
