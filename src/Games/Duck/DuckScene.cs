/*
 * Registers the duck hunt as a card and a scene, and puts the scene together whenever it is
 * loaded. Build makes the picture, the dog and the start duck first, then the crosshair and the
 * display, and at last the GameManager that receives them. GameManager loads the scene again after
 * each level, so whatever is created here lasts for one level; DuckRun carries the rest.
 */
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Content.Sounds;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace DuckHunter;

/// <summary>The scene "DuckHunter": ducks over a lake, from dawn to dusk.</summary>
public static class DuckScene
{
    private const int OrderOfCaptions = 5;

    /// <summary>
    /// GameManager also begins its record of the round through this card.
    /// </summary>
    internal static GameCard Card { get; } = new()
    {
        Number = GameTypes.DuckHunt, Scene = GameManager.SceneName, Name = "野鸭关卡", Text = "LevelDuckHunter",
        Picture = "duck_level", IsForGuns = true,
    };

    public static void AddTo(Stage stage)
    {
        GameCards.Add(Card);
        stage.Scenes.Add(GameManager.SceneName, Build);
    }

    private static void Build()
    {
        var lake = LakePicture.Build();
        var dog = DogFigure.Build(lake);
        var startDuck = DuckFigure.BuildStartDuck(lake.Picture);
        // The field of aim is looked up at each call, not kept from the time of building.
        _ = new GameObject("CameraToLook")
        {
            With = [new CameraToLook { onlyParseRotation = true, TurnForPoint = static point => AimField.Now.TurnTo(point) }],
        };

        // Crosshair and display share this one object, which is attached to the GameManager's
        // object below.
        var wish = new CrosshairWish();
        var crossHair = CrossHair.Build(wish);
        var captions = new TextGameScreenCenter { Place = Place.Filling(new Edges(60, 200, 60, 0)) };
        var display = new GameUI { Lake = lake, CrosshairWish = wish, Captions = captions, duckForGameStart = startDuck };
        _ = Sheets.Make("GameUI", display, Theme.Night);
        // The captions cover a large area, so they take no hits and leave presses to what lies
        // beneath.
        _ = Sheets.Make("TextGameScreenCenter", new Area
        {
            Children = [captions, new TextArclumeTip { Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 24)) }],
        }, Theme.Night, OrderOfCaptions).Need<Canvas>().TakesHits = false;

        var rules = new GameManager { Lake = lake, Dog = dog, CrossHair = crossHair, Display = display, Captions = captions };
        _ = new GameObject("GameManager")
        {
            With = [wish, rules, new ArclumeController { Rules = rules }, Soundscapes.Lake()],
        };
        if (!CommonConfig.ReleaseVersion2) DebugUI.Open();
    }
}
