using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Duck.Lake;
using Fletchwise.Games.Duck.Screen;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Duck;

/// <summary>The scene "DuckHunter": ducks over a lake at sunrise.</summary>
public static class DuckScene
{
    private const int OrderOfCaptions = 5;

    private static readonly GameCard card = new()
    {
        Number = GameTypes.DuckHunt, Scene = GameManager.SceneName, Name = "野鸭关卡", Text = "LevelDuckHunter",
        Picture = "duck_level", IsForGuns = true,
    };

    public static void AddTo(Stage stage)
    {
        GameCards.Add(card);
        stage.Scenes.Add(GameManager.SceneName, Build);
    }

    private static void Build()
    {
        var lake = LakePicture.Build();
        var dog = DogFigure.Build(figure => new Dog { Figure = figure, Lake = lake });
        dog.Transform.SetParent(lake.Picture, keepWorldPose: false);
        dog.Transform.Index = lake.DuckBox.Index;

        var startDuck = DuckFigure.BuildStartDuck(lake.Picture, default);
        (startDuck.AnchorMin, startDuck.AnchorMax, startDuck.AnchoredPosition) = (new(0.5f), new(0.5f), new(0, -60));

        if (AimHandler.bRuning9Axis())
            _ = new GameObject("CameraToLook")
            {
                With = [new CameraToLook { onlyParseRotation = true, TurnForPoint = TurnForPoint }],
            };

        CrossHair.Build();
        _ = Sheets.Make("GameUI", new GameUI { Lake = lake, duckForGameStart = startDuck }, Theme.Night);
        _ = Sheets.Make("TextGameScreenCenter", new Area
        {
            Children = [new TextGameScreenCenter { Place = Place.Filling(new Edges(60, 200, 60, 0)) }],
        }, Theme.Night, OrderOfCaptions).Need<Canvas>().TakesHits = false;
        _ = new GameObject("GameManager")
        {
            With = [new GameManager { Lake = lake }, new ArclumeController(), new Music("Ambience/meadow")],
        };
    }

    private static Vector2 TurnForPoint(Vector2 point)
        => new AimField(new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height)).TurnTo(point);
}
