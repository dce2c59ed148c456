using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Displays;

/// <summary>A short text that rises from what has happened: points, a wound, a repair.</summary>
public sealed class Flotage : Component
{
    private const double Seconds = 1;
    private const float PixelsPerSecond = 40;

    // Shares of the screen between which a text begins.
    private static readonly Vector2 least = new(0.09f, 0.06f), most = new(0.87f, 0.8f);

    private FlotageTypeEnum typeEnum;

    public required Text Text { get; init; }

    /// <param name="screen">in pixels from the lower left corner</param>
    /// <param name="colour">the key of its colour in the table</param>
    /// <param name="unit">the key of the word behind the number</param>
    public static void Show(Vector3 screen, int number, string colour, string unit, FlotageTypeEnum type)
    {
        if (FlotagePool.GetInstance().GetObject() is not { } piece) return;
        // Whatever happens high up or at the side is still read.
        var size = new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height);
        var place = Vector2.Clamp(screen.XY(), size * least, size * most);
        piece.IsSwitchedOn = true;
        piece.Need<Flotage>().Init(place.X, place.Y, number, GameModule.GetInstance().GetRGB(colour),
            StringModule.GetInstance().GetData(unit), type);
    }

    public void Init(float x, float y, int num, string rgb, string word, FlotageTypeEnum type)
    {
        typeEnum = type;
        Transform.Position = new Vector3(x, y, 0);
        Text.Content = string.Create(CultureInfo.InvariantCulture, $"{(num >= 1 ? "+" : "")}{num}{word}");
        Text.Color = ColorUtils.GetInstance().HexToColor(rgb);
    }

    public IEnumerator<Wait> DestroySelf()
    {
        yield return Wait.Seconds(Seconds);
        GameObject.IsSwitchedOn = false;
    }

    protected override void OnEnabled()
    {
        StopRoutines();
        Start(DestroySelf());
    }

    protected override void OnFrame()
    {
        var way = PixelsPerSecond * Clock.FrameSeconds;
        Transform.Position += new Vector3(typeEnum == FlotageTypeEnum.Fixed ? way : 0, way, 0);
    }
}
