using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>A short text that rises from what has happened: points, a wound, a repair.</summary>
public sealed class Flotage : Component
{
    private const double Seconds = 1;
    private const float PixelsPerSecond = 40, ShareBelowDisplays = 0.8f, LineUnits = 44;

    private FlotageTypeEnum typeEnum;

    public required Text Text { get; init; }

    /// <param name="screen">in pixels from the lower left corner</param>
    /// <param name="colour">the key of its colour in the table</param>
    /// <param name="unit">the key of the word behind the number</param>
    public static void Show(Vector3 screen, int number, string colour, string unit, FlotageTypeEnum type)
    {
        if (FlotagePool.GetInstance().GetObject() is not { } piece) return;
        piece.IsSwitchedOn = true;
        var text = piece.Need<Flotage>();
        text.Init(screen.X, screen.Y, number, GameModule.GetInstance().GetRGB(colour),
            StringModule.GetInstance().GetData(unit), type);
        text.KeepAboveOthers();
    }

    public void Init(float x, float y, int num, string rgb, string word, FlotageTypeEnum type)
    {
        typeEnum = type;
        MoveTo(new Vector2(x, y));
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
        MoveTo(Transform.Position.XY() + new Vector2(typeEnum == FlotageTypeEnum.Fixed ? way : 0, way));
    }

    /// <summary>All rise alike: those that begin apart stay apart.</summary>
    private void KeepAboveOthers()
    {
        var scale = Text.Canvas?.ScaleFactor ?? 1;
        var others = UIManager.GetInstance().FlotageRoot.GameObject.GetAllBelow<Flotage>()
            .Where(other => other != this && other.IsRunning).OrderBy(static other => other.Transform.Position.Y);
        foreach (var other in others)
        {
            var (place, taken) = (Transform.Position.XY(), other.Transform.Position.XY());
            var off = Vector2.Abs(place - taken) / scale;
            var isBeside = off.X >= (Text.PreferredWidth + other.Text.PreferredWidth) / 2;
            if (!isBeside && off.Y < LineUnits) MoveTo(place with { Y = taken.Y + LineUnits * scale });
        }
    }

    /// <summary>Whatever happens high up or at the side is still read.</summary>
    private void MoveTo(Vector2 place)
    {
        var half = Text.Rect.Size / 2 * (Text.Canvas?.ScaleFactor ?? 1);
        var most = new Vector2(Stage.Screen.Width - half.X, Stage.Screen.Height * ShareBelowDisplays);
        Transform.Position = new Vector3(Vector2.Clamp(place, half, most), 0);
    }
}
