/*
 * Runs the search for the screen's corners against a simulated camera that knows where they really
 * are. Start builds a game around the camera, and Search begins a search and waits until it has
 * ended. Helper and Locate reach the running game's search, so each test calls Start first. The
 * tests cover slow cameras, cameras without controls, searches broken off at many moments, the
 * developer's replay and the number of pictures a search takes.
 */
using System.Numerics;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Staging.Online;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Geometry;

namespace Fletchwise.Device.Tests;

public sealed class ScreenSearchTests
{
    private const float LongestSeconds = 15;

    private static InfraredCameraHelper Helper => InfraredCameraHelper.GetInstance();

    private static ScreenLocate Locate => Helper.getScreenLocate()!;

    /// <summary>
    /// The number is how many pictures the camera needs to change over. At 60 a second 3 are 0.05
    /// seconds, and 400 are almost 7.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(3, false)]
    [InlineData(3, true, true)]
    [InlineData(75)]
    [InlineData(150)]
    [InlineData(400)] // longer than anybody waits: the small pictures have to do
    public void TheGameFindsItsScreen(int picturesForChange, bool hasControls = true, bool isHigh = false)
    {
        using var camera = new SimulatedCamera
        {
            PicturesForChange = picturesForChange, HasControls = hasControls, IsHigh = isHigh,
        };
        using var game = Start(camera);
        // Forgets corners from before, so those checked below can only come from these searches.
        Helper.ClearInfraredPositioningData(true);
        // Changes the camera directly and lets the game read it again, so 40 counts as the value
        // that was set before. The search has to put it back, as the check of the controls shows.
        camera.Set(SimulatedCamera.Brightness, 40);
        Locate.UVCCameraInfo!.UpdateCtrls();

        Search(game);
        Search(game); // again at once, while the camera still changes back
        Assert.Null(camera.Cover);
        Assert.NotNull(Locate.ScreenIdentification.QuadAuto);
        Assert.Equal(hasControls ? [40, 50] : [], camera.Controls.Take(2).Select(static control => control.Value));
        Assert.Equal(7, new ParamFloatValue("ic_uvc_PU_BRIGHTNESS", 7).Get()); // another camera begins with its own
        // Far finer than a pixel of the small pictures that the corners are told for.
        game.Advance(2 * picturesForChange / 60f + 1);
        Assert.Equal(new Vector2(320, 240), Locate.getUVCCameraInfoSize);
        // Measured in pixels of a 320 by 240 picture: a quarter is allowed, or a whole one for the
        // camera that takes longest to change.
        Assert.InRange(Locate.CurrentScreenQuad!.Quad.Corners.DistanceTo(camera.CornersAt(320, 240)), 0,
            picturesForChange < 180 ? 0.25f : 1);
        Assert.True(ScreenLocate.GetScreenLocateVectorList());
    }

    /// <summary>
    /// Pulled out, or stopped by the player, at any time: the game is seen again, and everybody hears that nothing was found.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(75)]
    public void ASearchAlwaysEnds(int picturesForChange)
    {
        using var camera = new SimulatedCamera { PicturesForChange = picturesForChange };
        using var game = Start(camera);
        var told = new List<int>();
        // Notes how many corners each update brings. The list is emptied just before the camera is
        // pulled, so any entry after that was told because of the broken search or its end.
        Helper.OnUVCPosUpdate += corners => told.Add(corners.Count);
        Locate.UpdateQuadVectorList();
        var stored = StoredCorners(game);
        // Runs through 1, 10, 20, 30 and so on, so that the camera is pulled at a later moment of
        // the search in each round.
        for (var picture = 1; picture < 2 * (Locate.Capture + Locate.Delay); picture += picture == 1 ? 9 : 10)
        {
            Helper.EnterScreenLocateManualAuto();
            game.Advance(picture / 60f);
            Assert.NotNull(camera.Cover);

            told.Clear();
            camera.IsPulled = true;
            Helper.EnterScreenLocateManualAuto(); // one search at a time
            game.Wait(static () => !Locate.ScreenIdentification.IsLocating, LongestSeconds);
            Assert.Null(camera.Cover);
            Assert.NotEmpty(told);
            Assert.True(Helper.IsScreenLoateOK()); // what was known before counts again, also at the next start
            Assert.Equal(stored, StoredCorners(game));

            camera.IsPulled = false;
            game.Advance(1); // a slow camera still changes back
        }
        // After all the broken searches the same game still has to find its screen.
        Search(game);
        Assert.NotNull(Locate.ScreenIdentification.QuadAuto);
        game.Advance(2);
        Assert.Equal(new Vector2(320, 240), Locate.getUVCCameraInfoSize);
    }

    [Fact]
    public void ADeveloperRepeatsWhatASearchSaw()
    {
        using var camera = new SimulatedCamera();
        using var game = Start(camera, isForDevelopers: true);
        Search(game);
        var found = Locate.ScreenIdentification.QuadAuto!.Quad.Corners;
        var folder = Path.Combine(game.Stage.Installation.DataFolder, "Debug_屏幕定位");
        // The text is written last.
        Outside.Await(
            () => Directory.Exists(folder) && Directory.GetFiles(folder, "*.log").Length > 0, static _ => { }, () => folder);

        // Without the cached result the corners compared below can only come from DebugImage, and
        // they have to match exactly.
        Locate.ScreenIdentification.ClearQuadCache();
        Assert.True(Locate.ScreenIdentification.DebugImage());
        Assert.Equal(0, found.DistanceTo(Locate.ScreenIdentification.QuadAuto!.Quad.Corners));
        Directory.Delete(folder, recursive: true);
        Assert.False(Locate.ScreenIdentification.DebugImage());
    }

    [Fact]
    public void GrowingPartsInTheBestCornerTellTheWholeScreen()
    {
        using var camera = new SimulatedCamera { Blur = 0.5f };
        using var game = Start(camera);
        // Chooses the search that grows parts of the screen instead of the single step. Its result
        // is compared at 1280 by 720 and may be 20 pixels off.
        Locate.ScreenIdentification.LocateSingleStep = false;
        Search(game);
        Assert.InRange(Locate.CurrentScreenQuad!.Quad.Corners.DistanceTo(camera.CornersAt(1280, 720)), 0, 20);
    }

    [Fact]
    public void WhoeverWatchesTheCameraDoesNotFillTheMemoryWithItsPictures()
    {
        using var camera = new SimulatedCamera();
        using var game = Start(camera);
        int[] live = [6, 7];
        // ToList fixes the first answers. The same two numbers are asked again after the wait and
        // must give equal textures, not new ones.
        var shown = live.Select(Locate.OutputTexture).ToList();
        game.Advance(0.1f);
        Assert.All(shown, Assert.NotNull);
        Assert.Equal(shown, live.Select(Locate.OutputTexture));
    }

    /// <summary>The last picture of a search is counted, and the corner that the camera sees best leads on.</summary>
    [Fact]
    public void ASearchTakesAsManyPicturesAsItIsTold()
    {
        using var camera = new SimulatedCamera();
        using var game = Start(camera);
        // A search of the test's own, fed by hand. The game does not advance meanwhile, so only
        // the pictures given here count.
        var search = new ScreenIdentification(Locate);
        search.LocateScreen(3, 2);
        Assert.Equal(15, Count(static _ => 0));

        search.LocateSingleStep = false;
        var lit = new List<Vector2>();
        search.LocateScreen(1, 0);
        // Shown for the four quarters in turn. The second and third are equally bright, and the
        // earlier one, at 0.5, 0, is taken: the parts that follow stay at the top and begin at
        // 0.7, 0.6 and 0.5, growing to the left.
        float[] brightness = [0.2f, 0.5f, 0.5f, 0.1f];
        Count(index =>
        {
            // Rounded, since the edge of a growing part is a float that need not be exactly 0.7 or
            // 0.6.
            if (index >= 10 && camera.Cover is { } cover) lit.Add(new Vector2(MathF.Round(cover.From.X, 3), cover.From.Y));
            return index is >= 10 and < 14 ? brightness[index - 10] : 0;
        });
        Assert.Equal([new(0, 0), new(0.5f, 0), new(0, 0.5f), new(0.5f, 0.5f), new(0.7f, 0), new(0.6f, 0), new(0.5f, 0)], lit);

        // Gives the index, counted from zero, of the first picture that Update refuses, which is
        // the number it took before. Each fit is awaited before the next picture is shown.
        int Count(Func<int, float> shown)
        {
            for (var index = 0; ; index++)
            {
                var picture = new CameraPicture().Resize(160, 120);
                picture.Pixels.Fill((byte)(255 * shown(index)));
                if (!search.Update(picture)) return index;
                search.AwaitFit();
                search.Tend();
            }
        }
    }

    private static GameStage Start(SimulatedCamera camera, bool isForDevelopers = false)
    {
        var game = new GameStage(
            new GameStart
            {
                IsStandalone = true, IsForDevelopers = isForDevelopers, Camera = () => camera, IsCameraWanted = true,
            },
            controller: "Pistol K7");
        game.Stage.Scenes.Add("GameQuiet", static () => new GameObject("Eye"));
        game.Load("GameQuiet").Advance(0.5f);
        return game;
    }

    /// <summary>
    /// Reads "0.25,1;2,3" as 0.25, 1, 2, 3. Rounding to four places keeps tiny differences from
    /// counting as a change.
    /// </summary>
    private static float[] StoredCorners(GameStage game) => [.. game.Stage.Store.Text("ScreenLocateVectorList").Split(',', ';')
        .Select(static number => MathF.Round(float.Parse(number), 4))];

    private static void Search(GameStage game)
    {
        Helper.EnterScreenLocateManualAuto();
        game.Wait(static () => !Locate.ScreenIdentification.IsLocating, LongestSeconds);
    }
}
