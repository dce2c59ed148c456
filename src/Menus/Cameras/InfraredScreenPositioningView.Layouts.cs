/*
 * Builds what stands over the camera's picture. The constructor makes one element for each step,
 * keeps it hidden in layouts, and connects the buttons to the methods that search, mark, drag or
 * confirm. Those methods change curStepView through SetScreenPositioningStepState, which shows the
 * layout stored under the new step. Headline, causes, markerHow and gunHow stand outside that
 * table, because what they show depends on more than the step, such as a missing picture or a
 * failed search. Elements that a layout contains must exist before the table is filled.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Button = Fletchwise.Ui.Controls.Button;

namespace Fletchwise.Menus.Cameras;

/// <summary>What stands over the camera's picture in each step.</summary>
public sealed partial class InfraredScreenPositioningView
{
    /// <summary>
    /// One press on an arrow moves by 3 units.
    /// </summary>
    private const float NudgeUnits = 3, CauseUnits = 150, ResultUnits = 480;

    private readonly Strong headline = new() { Name = "Headline" };
    /// <summary>
    /// The empty argument only holds the place: entering the Marker step puts in the words for the
    /// controller in use.
    /// </summary>
    private readonly Strong markerTitle = new() { Arguments = [""], Key = "TitleTipMarker2" };
    private readonly PrimaryButton autoEndConfirmBtn;
    /// <summary>
    /// 480 wide gives 480 * 9 / 16 = 270 high; since ResultUnits is a float, nothing is cut off on
    /// the way.
    /// </summary>
    private readonly SeenScreen automatic = new() { Width = ResultUnits, Height = ResultUnits * 9 / 16 };
    private readonly SeenScreen guided = new() { Width = ResultUnits, Height = ResultUnits * 9 / 16 };
    private readonly Strong automaticName = new() { Key = "AutoRecognition" }, guidedName = new() { Key = "SemiAutoRecognition" };
    private readonly Button searchAgain, markAfterAll;
    private readonly IconButton searchInThisLight, dragInThisLight;
    private readonly Row causes;
    private readonly Glass markerHow;
    private readonly Glass gunHow = new()
    {
        Name = "GunHow", Height = 72, IsVisible = false, Children = [new Caption { Key = "find-screen_gun" }],
    };
    /// <summary>
    /// The order is a rule: 0 is the automatic result, 1 the guided one. SelectImage, ShowResults
    /// and selected all count this way.
    /// </summary>
    private readonly CardButton[] results;
    /// <summary>
    /// A step without an entry here would leave the player with no buttons, since changing the step
    /// hides every layout under another key.
    /// </summary>
    private readonly Dictionary<ScreenPositioningStep, Element> layouts;

    public InfraredScreenPositioningView()
    {
        sheet = new CameraSheet { Children = [handles, pointMarker] };
        // A press on the picture sets a point or moves a handle, depending on the step; in the
        // other steps it does nothing.
        sheet.Pressed += place =>
        {
            if (curStepView == ScreenPositioningStep.Marker) pointMarker.OnPressed(place);
            else if (curStepView == ScreenPositioningStep.Manual) handles.MoveTo(place);
        };
        // While corners are marked, the headline comes from here, and OnFrame leaves it alone in
        // that step. The explanation goes once the last corner is set, and comes back if one is
        // taken away. This handler is attached before markerHow is assigned, hence the null check.
        pointMarker.Instructed += (key, arguments) =>
        {
            (headline.Arguments, headline.Key) = (arguments, key);
            markerHow?.IsVisible = curStepView == ScreenPositioningStep.Marker && !pointMarker.bComplete;
        };
        trigger = new TriggerPress(MarkLight) { HasMany = true };

        // Goes on with the corners as they are stored, unlike the other two buttons of this kind,
        // which check first. SetAutoConfirmBtnActive therefore turns it off when no screen was
        // found.
        autoEndConfirmBtn = Use(OnClick_EnterGame);
        (searchAgain, markAfterAll) = (Again(OnClick_EnterAuto), Mark());
        // Kept in fields because others reach for them later: the keys begin at the search button,
        // and the drag button is hidden while an automatic result exists.
        searchInThisLight = new IconButton { Icon = Icons.Search, IsPrimary = true, Clicked = OnClick_EnterAuto };
        dragInThisLight = new IconButton { Icon = Icons.Corners, Clicked = OnClick_EnterManual };
        // Shown by TellWhatToDo only after a failed search with a picture: without a camera, none
        // of the three would be the cause.
        causes = new Row
        {
            Name = "Causes", Spacing = 24, Stretches = true, Place = Place.At(Alignment.MiddleCenter), IsVisible = false,
            Children = [Cause("too-bright"), Cause("cut-off"), Cause("blocked")],
        };
        results = [Result(0, automatic, automaticName), Result(1, guided, guidedName)];
        markerHow = HowToMark();
        // The same search button does different work by step: AutoEnd searches from scratch,
        // Marker first returns to Start, and Manual searches near the handles and ends in
        // Successful. Y grows upwards here, so the up arrow adds to it.
        layouts = new Dictionary<ScreenPositioningStep, Element>
        {
            [ScreenPositioningStep.Start] = Bar(
                new PrimaryButton { Key = "find-screen_start", Icon = Icons.Search, Clicked = OnClick_EnterAuto }, Mark(),
                Drag(), Adjust()),
            [ScreenPositioningStep.AutoEnd] = Bar(autoEndConfirmBtn, searchAgain, markAfterAll, Drag()),
            [ScreenPositioningStep.Marker] = Bar(
                Undo(pointMarker.UndoLastPoint), Again(OnClick_EnterAutoByMarker), Use(CompletePoint)),
            [ScreenPositioningStep.Manual] = Bar(
                Nudge(Icons.Previous, -Vector2.UnitX), Nudge(Icons.Up, Vector2.UnitY), Nudge(Icons.Down, -Vector2.UnitY),
                Nudge(Icons.Next, Vector2.UnitX), Undo(handles.onRecall), Again(onFinishManualToAutomatic), Use(onConfirmation)),
            [ScreenPositioningStep.LightCtrl] = LightLevels(),
            [ScreenPositioningStep.Successful] = new Row
            {
                Spacing = 32, Place = Place.At(Alignment.MiddleCenter),
                Children = results,
            },
        };
        // Nothing is shown until OnStarted enters the Start step.
        foreach (var layout in layouts.Values) layout.IsVisible = false;
    }

    /// <summary>
    /// All layouts are children from the beginning; a change of step only switches visibility and
    /// builds nothing anew.
    /// </summary>
    protected override Element Build()
    {
        var (side, end) = Margins.Of(Stage.Screen);
        return new Area
        {
            Name = "ScreenPositioningView",
            Children =
            [
                sheet,
                new Row
                {
                    Name = "Header", Height = 72, Place = Place.Top(new Edges(side, 0, side, end)),
                    Children =
                    [
                        new IconButton { Icon = Icons.Back, Clicked = GoBack },
                        new Glass { Height = 72, Children = [headline] },
                        new Space { Share = 1 }, gunHow,
                    ],
                },
                causes, markerHow, .. layouts.Values,
            ],
        };
    }

    /// <summary>Where keys and the trigger begin; null: at the main button</summary>
    private Selectable? FirstControl => curStepView switch
    {
        // A gun has a light to mark the corners with.
        ScreenPositioningStep.AutoEnd when autoEndConfirmBtn.IsOff
            => (GlobalData.IsGun ? markAfterAll : searchAgain).Get<Selectable>(),
        ScreenPositioningStep.LightCtrl => searchInThisLight.Get<Selectable>(),
        ScreenPositioningStep.Successful => results[selected].Get<Selectable>(),
        _ => null,
    };

    /// <summary>What the player presses while he points at a corner.</summary>
    private static string KeyOfController => BluetoothAim.ins switch
    {
        { } link when link.isMainConnectToMELQORAPRO() => "TitleTipMarker2-MelqoraPro",
        { } link when link.isMainConnectToGun() => "TitleTipMarker2-Gun",
        _ => "TitleTipMarker2-Common",
    };

    private static Row Bar(params Element[] buttons) => new()
    {
        Spacing = 16, Place = Place.At(Alignment.LowerCenter, new Edges(0, 28)), Children = buttons,
    };

    /// <summary>
    /// The name serves three times: "cut-off" names the card, loads art/step-camera-cut-off and
    /// shows the words of find-screen_cut-off. A new cause needs both the picture and the words.
    /// </summary>
    private static Card Cause(string name) => new()
    {
        Name = name, Width = 290, Padding = 20, Align = Alignment.UpperCenter,
        Children =
        [
            new Picture { Path = "art/step-camera-" + name, IsWhole = true, Width = CauseUnits, Height = CauseUnits },
            new Body { Key = "find-screen_" + name, Align = Alignment.UpperCenter },
        ],
    };

    private static PrimaryButton Use(Action clicked)
        => new() { Key = "find-screen_use", Icon = Icons.Check, Clicked = clicked };

    private static Button Again(Action clicked) => new() { Key = "find-screen_again", Icon = Icons.Search, Clicked = clicked };

    private static Button Undo(Action clicked) => new() { Key = "find-screen_undo", Clicked = clicked };

    /// <summary>
    /// Makes a new button at each call, so that the Start bar and the AutoEnd bar each have their
    /// own.
    /// </summary>
    private Button Mark() => new() { Key = "find-screen_mark", Clicked = OnClick_EnterMarker };

    private Button Drag() => new() { Key = "find-screen_drag", Clicked = OnClick_EnterManual };

    private IconButton Adjust() => new() { Icon = Icons.Sliders, Clicked = OnClick_EnterLightCtrl };

    /// <summary>
    /// The way is a unit vector: left is (-1, 0) * 3 = (-3, 0).
    /// </summary>
    private IconButton Nudge(Icon icon, Vector2 way) => new() { Icon = icon, Clicked = () => handles.Nudge(way * NudgeUnits) };

    /// <summary>
    /// The click passes the index on, and SelectImage decides. With selected at 1, a click on 0
    /// only chooses it and a second one takes it, while a click on 1 takes it at once.
    /// </summary>
    private CardButton Result(int index, SeenScreen picture, Strong name) => new()
    {
        Name = $"Result{index}", Padding = 16, Spacing = 12, Align = Alignment.MiddleCenter, Clicked = () => SelectImage(index),
        Children = [picture, name],
    };

    private Glass HowToMark() => new()
    {
        Name = "How", Width = 620, Spacing = 24, Padding = 20, Place = Place.At(Alignment.MiddleCenter),
        Children =
        [
            new Picture { Path = "art/step-camera-corner", IsWhole = true, Width = CauseUnits, Height = CauseUnits },
            new Column
            {
                Share = 1, Spacing = 8, Align = Alignment.MiddleLeft,
                Children =
                [
                    markerTitle,
                    new Body { Key = "find-screen_mouse", Tone = Tone.Soft },
                ],
            },
        ],
    };

    /// <summary>
    /// Runs inside the constructor, after the two buttons it holds were made; called earlier, it
    /// would put nulls among the children. The margins are read once, at that moment.
    /// </summary>
    private Card LightLevels()
    {
        var (side, end) = Margins.Of(Stage.Current.Screen);
        return new Card
        {
            // Low, since the screen may reach as far down as the guide.
            Padding = new Edges(28, 4, 4, 4), Radius = 40, Place = Place.Bottom(new Edges(side, end, side, 0)),
            Children =
            [
                new Row
                {
                    Children =
                    [
                        new CameraLevel("Brightness", InfraredDemo.Brightness) { Share = 1 },
                        new CameraLevel("Contrast", InfraredDemo.Contrast) { Share = 1 },
                        dragInThisLight, searchInThisLight,
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Only colours the names. Whoever changes selected must call this afterwards, or the green
    /// stays on the other result.
    /// </summary>
    private void ShowSelected()
    {
        automaticName.Tone = selected == 0 ? Tone.Green : Tone.Soft;
        guidedName.Tone = selected == 1 ? Tone.Green : Tone.Soft;
    }
}
