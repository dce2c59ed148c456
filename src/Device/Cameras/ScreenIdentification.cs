using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Geometry;
using Fletchwise.Vision.Screens;
using Lu.Project;
using LuInfraredLocate.Vek;
using Vek;
using Vector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// Finds the display in the camera's pictures: it turns black, then white, and what changed is the display. Keeps what was found,
/// and what the player marked himself.
/// </summary>
public sealed class ScreenIdentification(LuInfraredCameraHandler cameraHandler)
{
    private const int Black = -1, Quarters = 4;
    private const int LeastBlackPictures = 5;
    private const double LongestSilenceSeconds = 3;

    private static readonly Rect Whole = new(0, 0, 1, 1);
    private static readonly float[] GrowingShares = [0.3f, 0.4f, 0.5f];

    private readonly List<Rect> locateArea = []; // the parts of the display that turn white, one after the other
    private readonly List<float> sumTemp = [];
    private readonly List<QuadrilateralInCamera> quadTemp = [];
    private readonly PixelCheaker pixelCheaker = new(Vector.One);
    private PictureMean black = new(), white = new();
    private Task<ScreenFinder>? fit; // null: more pictures are needed first
    private int locateIndex, areaSelected;
    private int capture, delay; // pictures that are left in this stage
    private int maxCapture, maxDelay;
    private double heardSeconds;

    /// <summary>A search has begun.</summary>
    public event Action? OnLocateScreenEnter;

    /// <summary>A search has ended, whether it found the display or not.</summary>
    public event Action? OnLocateScreenEnd;

    /// <summary>Where the display is, for whoever looks for lights on it.</summary>
    public ScreenMap Screen { get; } = new(cameraHandler);

    /// <summary>As the player marked the corners; null: he didn't.</summary>
    public QuadrilateralInCamera? QuadManual { get; set; }

    /// <summary>As the last search found them; null: it didn't.</summary>
    public QuadrilateralInCamera? QuadAuto { get; private set; }

    /// <summary>As the last search found them with the player's help; null: it didn't.</summary>
    public QuadrilateralInCamera? QuadSemiAuto { get; private set; }

    /// <summary>For each side of the last one: it was found, and not taken from the player.</summary>
    public bool[] LastQuadSemiAutoState { get; private set; } = new bool[4];

    /// <summary>
    /// false: first each quarter turns white, and then growing parts in the brightest corner. That helps where the display
    /// lies at the edge of what the camera sees.
    /// </summary>
    public bool LocateSingleStep { get; set; } = true;

    public bool IsLocating { get; private set; }

    /// <summary>What the last search saw; null: nobody who would look at it has searched</summary>
    public ScreenFinder? LastSearch { get; private set; }

    private static Log Log => Stage.Current.Log;

    /// <summary>Where developers find what searches saw.</summary>
    private static string DebugFolder => Path.Combine(Stage.Current.Installation.DataFolder, "Debug_屏幕定位");

    private Vector2 Size => new(black.Width, black.Height);

    /// <param name="Capture">so many pictures are looked at in each step</param>
    /// <param name="Delay">so many are left out before</param>
    public void LocateScreen(int Capture, int Delay)
    {
        Reset();
        (QuadAuto, QuadSemiAuto) = (null, null);
        (maxCapture, maxDelay) = (Math.Clamp(Capture, 1, PictureMean.MostPictures), Math.Max(Delay, 0));
        IsLocating = true;
        Show(Whole, Color.Black, Math.Max(maxCapture, LeastBlackPictures), Math.Max(maxDelay, LeastBlackPictures));
        OnLocateScreenEnter?.Invoke();
    }

    /// <summary>A new picture, while there may be a search.</summary>
    /// <returns>true: the search needs it; false: there is none</returns>
    public bool Update(CameraPicture cam)
    {
        if (!IsLocating) return false;
        if (fit is null && Takes(cam)) heardSeconds = Stage.Current.Clock.RealSeconds;
        return true;
    }

    /// <summary>The camera still changes for the search: its pictures don't count yet.</summary>
    public void Wait() => heardSeconds = Stage.Current.Clock.RealSeconds;

    /// <summary>Once a frame: takes over what was found, and gives up when the camera is silent.</summary>
    public void Tend()
    {
        if (!IsLocating) return;
        if (fit is { IsCompleted: true }) Take(fit);
        else if (fit is null && Stage.Current.Clock.RealSeconds - heardSeconds > LongestSilenceSeconds)
            Cancel("the camera sends no pictures that fit");
    }

    /// <summary>
    /// Holds this thread until the pictures are looked through: a game without a window runs ahead of other threads.
    /// </summary>
    public void AwaitFit()
    {
        if (fit is IAsyncResult looking) looking.AsyncWaitHandle.WaitOne();
    }

    /// <summary>Ends a search without a result.</summary>
    public void Cancel(string why)
    {
        if (!IsLocating) return;
        Log.Warning($"[ScreenIdentification] The search for the screen ended: {why}");
        (QuadAuto, QuadSemiAuto) = (null, null);
        End();
    }

    /// <summary>For developers: repeats the search that was saved last, be it on another machine.</summary>
    /// <returns>false: there is none</returns>
    public bool DebugImage()
    {
        if (SearchPictures.Load(DebugFolder, Log) is not { } pictures) return false;
        Reset();
        (QuadAuto, QuadSemiAuto) = (null, null);
        LastSearch = ScreenFinder.Search(pictures, GuideFor(new Vector(pictures[0].Size.x, pictures[0].Size.y), litShare: 1));
        Take(LastSearch);
        if (quadTemp is [var found, ..]) SetScreenQuad(found);
        Reset();
        ScreenLocate.Main?.ShowScreen(Screen.QuadInCamera);
        return true;
    }

    /// <returns>false: there is no such result</returns>
    public bool SelectScreenAfterLocate(ScreenLocate.ScreenIdentificationTag tag)
    {
        if (ScreenLocate.Main?.LastQuadState(tag) is not { } quad) return false;
        Log.Info($"[ScreenIdentification] 选择已识别到的屏幕({tag}), {quad}");
        SetScreenQuad(quad);
        return true;
    }

    public void SetScreenQuad(QuadrilateralInCamera quad) => Screen.QuadInCamera = quad;

    public void ClearQuadCache() => Screen.QuadInCamera = QuadManual = QuadSemiAuto = QuadAuto = null;

    private static Rect InCorner(int corner, float share)
        => new(corner % 2 == 0 ? 0 : 1 - share, corner < 2 ? 0 : 1 - share, share, share);

    private void Reset()
    {
        // A search that was ended early may still look at the old ones.
        if (fit is { IsCompleted: false }) (black, white) = (new PictureMean(), new PictureMean());
        black.Clear();
        white.Clear();
        fit = null;
        (IsLocating, locateIndex, areaSelected) = (false, Black, 0);
        locateArea.Clear();
        if (LocateSingleStep) locateArea.Add(Whole);
        else for (var corner = 0; corner < Quarters; corner++) locateArea.Add(InCorner(corner, 0.5f));
        sumTemp.Clear();
        quadTemp.Clear();
    }

    private void Show(Rect part, Color color, int pictures, int before)
    {
        ScreenLocate.SetScreen(part, color);
        (capture, delay) = (pictures, before);
        heardSeconds = Stage.Current.Clock.RealSeconds;
    }

    /// <returns>false: it doesn't fit those before</returns>
    private bool Takes(CameraPicture picture)
    {
        if (delay > 0)
        {
            delay--;
            return true;
        }

        var isBlack = locateIndex == Black;
        if (!isBlack && (picture.Width, picture.Height) != (black.Width, black.Height)) return false;
        if (!(isBlack ? black : white).Add(picture)) return false;
        if (--capture == 0) EndStage();
        return true;
    }

    private void EndStage()
    {
        if (locateIndex == Black) NextStage();
        else if (!LocateSingleStep && locateIndex < Quarters) Weigh();
        else fit = Task.Run(Searching());
    }

    private void NextStage()
    {
        white.Clear();
        Show(locateArea[++locateIndex], Color.White, maxCapture, maxDelay);
    }

    /// <summary>The camera sees best the corner whose quarter made its pictures brightest.</summary>
    private void Weigh()
    {
        sumTemp.Add(white.BrightnessOver(black));
        if (sumTemp.Count == Quarters)
        {
            areaSelected = sumTemp.IndexOf(sumTemp.Max());
            locateArea.AddRange(GrowingShares.Select(share => InCorner(areaSelected, share)));
        }

        NextStage();
    }

    private Func<ScreenFinder> Searching()
    {
        var (dark, bright, guide) = (black, white, GuideFor(Size.LuVector(), locateArea[locateIndex].Width));
        return () => ScreenFinder.Search(dark, bright, guide);
    }

    /// <param name="size">of the pictures</param>
    private SearchGuide GuideFor(Vector size, float litShare)
    {
        QuadManual?.ReSize(size, ScreenMap.ViewAspectRatioSetting);
        return new SearchGuide
        {
            Own = QuadManual?.Quad.Corners, Nearness = ScreenLocate.Main?.ReDoLocateCalibrationRatio ?? 0,
            LitShare = litShare, IsOutside = pixel => pixelCheaker.OutArea2D(pixel.LuVector(), size),
        };
    }

    private void Take(Task<ScreenFinder> finished)
    {
        fit = null;
        if (finished.Exception is { } failure)
        {
            Log.Error("[ScreenIdentification] The search for the screen failed", failure.GetBaseException());
            Cancel("it failed");
            return;
        }

        Take(finished.Result);
        if (!CommonConfig.ReleaseVersion2) Keep(finished.Result);
        if (locateIndex < locateArea.Count - 1)
        {
            NextStage();
            return;
        }

        if (quadTemp.Count != (LocateSingleStep ? 1 : GrowingShares.Length))
            Log.Warning($"[ScreenIdentification] 拟合四边形失败, quadTemp.Count: {quadTemp.Count}");
        else
        {
            Screen.QuadInCamera = LocateSingleStep ? quadTemp[0] : Grown();
            Log.Info($"[ScreenIdentification] 拟合成功，识别数据: {Screen.QuadInCamera}");
        }

        End();
    }

    private void Take(ScreenFinder found)
    {
        Log.Info(found.Tell());
        if (found.Automatic.Sides.All(static side => side is not null)) QuadAuto = Quad(found.Automatic.Corners);
        if (found.Guided is { } guided)
        {
            QuadSemiAuto = Quad(guided.Corners);
            LastQuadSemiAutoState = [.. guided.Sides.Select(static side => side is not null)];
        }

        if ((QuadAuto ?? QuadSemiAuto ?? Screen.QuadInCamera) is { } best) quadTemp.Add(best);

        QuadrilateralInCamera? Quad(Corners? corners) => corners is { } seen ? new(seen, found.Size) : null;
    }

    /// <summary>For developers: to be looked at now, and later in the data folder.</summary>
    private void Keep(ScreenFinder found)
    {
        LastSearch = found;
        var (log, folder) = (Log, DebugFolder);
        _ = Task.Run(() => found.Save(folder, log));
    }

    /// <summary>
    /// Where the corners would be if the whole display had turned white: they moved away from the one that all share.
    /// </summary>
    private QuadrilateralInCamera Grown()
    {
        var anchor = quadTemp.Aggregate(Vector.Zero, (sum, quad) => sum + quad.Quad[areaSelected]) / quadTemp.Count;
        var corners = new Vector[Quarters];
        for (var corner = 0; corner < corners.Length; corner++)
            corners[corner] = corner == areaSelected ? anchor : LinerRegression1D
                .Fit(2, [0, .. GrowingShares], [anchor, .. quadTemp.Select(quad => quad.Quad[corner])]).Predict<Vector>(1);
        return new QuadrilateralInCamera(new OrdinalQuadrilateral(corners), Size.LuVector());
    }

    /// <summary>Whatever has happened: the game is seen again, and everybody hears of it.</summary>
    private void End()
    {
        Reset();
        ScreenLocate.SetScreen(null);
        // The corners of before count again, unless there are new ones.
        Screen.Active = Screen.QuadInCamera is not null;
        OnLocateScreenEnd?.Invoke();
        ScreenLocate.Main?.ShowScreen(Screen.QuadInCamera);
    }
}
