using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// Covers everything with black and shows a bright part, so that the camera can tell the display from the room.
/// </summary>
public sealed class FlashScreen : Component
{
    // Above the aimed pointer, which would be found in the pictures.
    private const int SortOrder = 31_000;
    private const float LightUnits = 56;

    /// <summary>The player wants to see the game again.</summary>
    public event Action? Left;

    private readonly Image quad = new() { Color = Color.Black };
    private readonly GameObject[] lights = [LightOf(Theme.Night.Blue), LightOf(Theme.Night.Orange)];
    private readonly GameObject background;

    public FlashScreen() => background = new GameObject("Background", RectTransform.Filling())
    {
        IsSwitchedOn = false,
        With = [new Canvas { SortOrder = SortOrder }, new Image { Color = Color.Black }, new WayBack(() => Left.Tell())],
        Children = [new GameObject("BackQuad", RectTransform.Filling()) { With = [quad] }, .. lights],
    };

    /// <summary>The part of the display that is bright, as shares of it from the lower left.</summary>
    public Rect Area
    {
        get => Rect.Between(Place.AnchorMin, Place.AnchorMax);
        set => (Place.AnchorMin, Place.AnchorMax) = (value.Min, value.Max);
    }

    private RectTransform Place => quad.Need<RectTransform>();

    /// <param name="color">null: the game is seen again</param>
    public void Show(Color? color)
    {
        background.IsSwitchedOn = color is not null;
        quad.Color = color ?? Color.Black;
        for (var i = 0; i < lights.Length; i++) Mark(i, null);
    }

    /// <summary>Shows where a light points, until the next colour.</summary>
    /// <param name="share">of the display, from its lower left; null: nowhere</param>
    public void Mark(int light, Vector2? share)
    {
        lights[light].IsSwitchedOn = share is not null;
        var place = lights[light].Need<RectTransform>();
        place.AnchorMin = place.AnchorMax = share ?? default;
    }

    protected override void OnCreated() => background.Transform.SetParent(Transform, keepWorldPose: false);

    private static GameObject LightOf(Color color)
        => new("Light", RectTransform.Standing(Alignment.MiddleCenter, LightUnits, LightUnits))
        {
            With = [new Image { Sprite = Icons.Crosshair.Sprite, Color = color }],
        };

    /// <summary>The back key leads here, and not to the screens that are covered.</summary>
    private sealed class WayBack(Action taken) : Component, MenuBackInterface
    {
        bool MenuBackInterface.OnMenuBack()
        {
            taken();
            return true;
        }

        protected override void OnEnabled() => OpenPages.All.Add(this);

        protected override void OnDisabled() => OpenPages.All.Remove(this);
    }
}
