/*
 * Registers the scenes of the showrooms by name. For each, AddTo gives the scene set a builder
 * and, where something must be ready first, a function that returns the task of preparing it. The
 * builders are only handed over here, not run. The gallery scene leafs through `pages`; the others
 * fill a scene of their own.
 */
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Guide;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>Scenes that show what the game is made of, without a game.</summary>
public static class Showrooms
{
    /// <summary>
    /// The order is that of the arrow keys, and firstPage is an index into it, so a new entry in
    /// the middle shifts the numbers after it. "Guns" has index 24 and is shown as 25. The two
    /// controllers need lambdas because their Build takes an argument.
    /// </summary>
    private static readonly (string Title, Func<GameObject> Build)[] pages =
    [
        ("Models", ModelPage.Build),
        ("Animals", AnimalPages.Sheet),
        ("Movements", AnimalPages.Motions),
        ("Endings", AnimalPages.Endings),
        ("Effects", EffectPage.Build),
        ("Writing and controls", CanvasShow.Build),
        ("Messages", MessagePage.Build),
        ("Buttons", ButtonPage.BuildDay),
        ("Controls", ControlPage.BuildDay),
        ("Buttons at night", ButtonPage.BuildNight),
        ("Controls at night", ControlPage.BuildNight),
        ("States", StatePage.Build),
        ("A screen", ScreenPage.Build),
        ("A question", ScreenPage.BuildAsking),
        ("A choice", ChoicePage.Build),
        ("Carousel", WidgetPage.Cards),
        ("Widgets", WidgetPage.Drawings),
        ("Birthday", WidgetPage.Dates),
        ("Date", WidgetPage.Wheels),
        ("Place", WidgetPage.Locations),
        ("Puzzle", WidgetPage.Puzzle),
        ("Breaking", BreakingPage.Build),
        ("Bursting", BurstPage.Build),
        ("Bow", BowPage.Build),
        ("Guns", GunPage.Build),
        ("Fruit", FruitPage.Build),
        ("Training street", StreetPage.Build),
        ("Boat", BoatPage.Build),
        ("Filters", FilterPage.Build),
        ("Shaders", ShaderPage.Build),
        ("Rabbits", HuntPages.Rabbits),
        ("Wolves", HuntPages.Wolves),
        ("Pheasants in the air", HuntPages.FlyingPheasants),
        ("Pheasants at rest", HuntPages.RestingPheasants),
        ("Controller 1", static () => BLEView.Build(0)),
        ("Controller 2", static () => BLEView.Build(1)),
    ];

    /// <param name="firstPage">of the gallery, counted from 0; in the herd, the number of animals</param>
    public static void AddTo(SceneSet scenes, int firstPage = 0)
    {
        // The animals are prepared whichever page comes first, since the arrows can lead to their
        // pages from any other. A number out of range is wrapped by the gallery.
        scenes.Add("Gallery", () => new GameObject("Gallery") { With = [new Gallery(pages, firstPage)] },
            () => Task.Run(Animals.Prepare));
        // The two preparations run side by side, and the task ends when both have; if one fails,
        // so does the whole.
        scenes.Add("Range", RangeShow.Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(HeldBow.Prepare)));
        scenes.Add("Meadow", MeadowShow.BuildDay, PrepareMeadow);
        // Here firstPage is the number of animals, so the default of 0 gives an empty meadow.
        scenes.Add("Herd", () => HerdShow.Build(count: firstPage), PrepareMeadow);
        scenes.Add("Night", MeadowShow.BuildNight, PrepareMeadow);
        scenes.Add("Fair", FairShow.Build, () => Task.WhenAll(FairPlace.Scenery.Ready, Task.Run(HeldBow.Prepare)));
        // Here firstPage chooses the place, and wraps after the last.
        scenes.Add("Halls", () => HallShow.Build(firstPage), () => HallShow.Prepare());
        scenes.Add("Tour", () => new GameObject("Tour") { With = [new Tour()] });
        // The game type is read when the scene is built, not when AddTo runs, so it must be set
        // before the scene is opened.
        scenes.Add("Controllers", () => ControllerShow.Build(GameMgr.gameType));
        // The range with the guide on top. It builds the same range, so its preparation must stay
        // the same as that of "Range".
        scenes.Add("GameGuided", static () =>
        {
            RangeShow.Build();
            ViewTemplates.Make(new InfraredGuider());
        }, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(HeldBow.Prepare)));
        scenes.Add("Casting", CastShow.Build);
        // Build returns an object for the gallery page; the lambda drops it, as a builder of a
        // scene returns nothing.
        scenes.Add("Canvas", () => CanvasShow.Build());
    }

    /// <summary>
    /// Shared by the day, the night and the herd. Their builders ask for the summer meadow too; a
    /// change of season there has to be made here as well, or the wrong place is made ready.
    /// </summary>
    private static Task PrepareMeadow() => Task.WhenAll(MeadowPlace.In(Season.Summer).Ready, Task.Run(Animals.Prepare));
}
