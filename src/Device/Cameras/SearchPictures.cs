using System.Globalization;
using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Screens;
using Lu;
using Lu.Project;
using Color = Fletchwise.Engine.Rendering.Color;
using Log = Fletchwise.Engine.Logging.Log;
using Vector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Device.Cameras;

/// <summary>Draws what a search saw. Nobody looks at most searches, so it is done when somebody asks.</summary>
public static class SearchPictures
{
    private const float Yellow = 1, Green = 3, White = 4, Red = 5;
    private const string CameraName = "A屏幕原图.png", DifferenceName = "B黑白色差.png";

    private static readonly (SearchPicture Picture, string Name)[] Names =
    [
        (SearchPicture.Camera, CameraName), (SearchPicture.Difference, DifferenceName),
        (SearchPicture.AllLines, "C全部识别线段_半自动.png"), (SearchPicture.Choosable, "D备选线段_半自动.png"),
        (SearchPicture.Result, "E识别结果.png"),
    ];

    /// <returns>null: it has no such picture</returns>
    public static Texture? Draw(this ScreenFinder search, SearchPicture picture) => picture switch
    {
        SearchPicture.Camera => search.Pictures[1].ToTexRGBA(Grey),
        SearchPicture.Difference => search.Pictures[0].ToTexRGBA(Grey),
        SearchPicture.AllLines => Lines(search, AddAll),
        SearchPicture.Choosable => Lines(search, AddChoosable),
        SearchPicture.Result => Lines(search, AddResult),
        SearchPicture.Overlay => Overlay(Lines(search, AddResult), search.Draw(SearchPicture.Difference)!),
        _ => null,
    };

    /// <summary>What it found on its way, line by line.</summary>
    public static string Tell(this ScreenFinder search) => string.Join("\r\n",
    [
        $"[Log][ScreenLocate Auto] Size: ({search.Size.X},{search.Size.Y}), 卷积核Size: {search.Window}, "
            + $"最小线段长度: {search.ShortestLine}",
        .. search.LinesSeen.Select(static (count, batch) => $"识别图片{batch}, 识别到的线段数量为: {count}"),
        $"根据梯度阈值筛选，最终线段数量为: {search.Lines.Count}",
        $"屏幕四边形_手动识别{search.Own is not null}",
        $"屏幕四边形_半自动识别{search.Guided?.Corners is not null}",
        $"屏幕四边形_全自动识别{search.Automatic.Corners is not null}",
    ]);

    /// <summary>A disk that is full spoils no search.</summary>
    public static void Save(this ScreenFinder search, string folder, Log log)
    {
        var stamp = DateTime.Now.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture);
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var (picture, name) in Names)
                if (search.Draw(picture) is { } texture)
                    File.WriteAllBytes(Path.Combine(folder, stamp + name), texture.ToPng());
            File.WriteAllText(Path.Combine(folder, stamp + "屏幕自动定位_日志.log"), search.Tell());
            log.Info($"({stamp}) 屏幕识别图片保存至：{folder}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Warning($"The pictures of the search could not be saved: {exception.Message}");
        }
    }

    /// <summary>The newest <see cref="ScreenFinder.Pictures"/> in a folder.</summary>
    /// <returns>null: there are none</returns>
    public static Matrix[]? Load(string folder, Log log)
    {
        try
        {
            var newest = Directory.GetFiles(folder, $"*{DifferenceName}").Max() ?? throw new IOException($"'{folder}' has none");
            Matrix[] pictures = [Read(newest), Read(newest.Replace(DifferenceName, CameraName))];
            return pictures[0].Size == pictures[1].Size
                ? pictures
                : throw new IOException("Multiple Debug textures have different sizes");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Warning($"No search can be repeated: {exception.Message}");
            return null;
        }

        static Matrix Read(string path) => Texture.Decode(File.ReadAllBytes(path))?.ToLuMat(ColorChannel.Red)
            ?? throw new IOException($"'{path}' is no picture");
    }

    /// <summary>One colour for each kind of line.</summary>
    public static Color FloatValueToColor(float value) => value switch
    {
        Yellow => new Color(1, 235 / 255f, 4 / 255f),
        2 => new Color(0, 1, 1),
        Green => new Color(0, 1, 0),
        White => Color.White,
        Red => new Color(1, 0, 0),
        _ => Color.Black,
    };

    private static Color Grey(float value) => new(value, value, value);

    private static Texture Lines(ScreenFinder search, Action<ScreenFinder, Matrix> add)
    {
        var drawing = new Matrix(search.Pictures[0].Size, 0, true);
        add(search, drawing);
        return drawing.ToTexRGBA(FloatValueToColor);
    }

    private static void AddAll(ScreenFinder search, Matrix drawing)
    {
        foreach (var line in search.Lines) Add(drawing, line, Yellow, 2, isDashed: true);
    }

    private static void AddChoosable(ScreenFinder search, Matrix drawing)
    {
        if (search.Guided is not { } guided) return;
        foreach (var line in search.Possible)
            if (!guided.Sides.Contains(line)) Add(drawing, line, Yellow, 2, isDashed: true);
        for (var side = 0; side < guided.Sides.Count; side++)
            Add(drawing, guided.Sides[side] ?? search.Own?[side], Red, 5, isDashed: false);
        foreach (var line in search.Own ?? []) Add(drawing, line, Green, 2, isDashed: true);
    }

    private static void AddResult(ScreenFinder search, Matrix drawing)
    {
        for (var side = 0; side < search.Guided?.Sides.Count; side++)
            if (search.Guided.Sides[side] is { } found) Add(drawing, found, Red, 10, isDashed: false);
            else Add(drawing, search.Own?[side], Green, 6, isDashed: true);
        foreach (var line in search.Automatic.Sides) Add(drawing, line, White, 4, isDashed: true);
    }

    private static void Add(Matrix drawing, LineIdentified? line, float value, float width, bool isDashed)
        => LuExtension.DrawLine(drawing, line?.DrawLine, (_, _) => value, new Vector(0, width), isDashed);

    /// <summary>Where the upper one is dark, the lower one shows.</summary>
    private static Texture Overlay(Texture upper, Texture lower)
    {
        for (var i = 0; i < upper.Pixels.Length; i++)
        {
            ref var pixel = ref upper.Pixels[i];
            var color = (Color)pixel;
            var share = Math.Clamp((MathF.Max(color.R, MathF.Max(color.G, color.B)) - 0.2f) / 0.6f, 0, 1);
            pixel = (Tint)Color.Lerp((Color)lower.Pixels[i], color, share);
        }

        return upper;
    }
}
