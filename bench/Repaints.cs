using System.Diagnostics;
using System.Runtime.InteropServices;
using Fletchwise.Desktop;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Staging;
using Fletchwise.Staging.Online;
using Raylib_cs;

namespace Fletchwise.Bench;

/// <summary>
/// Screens are drawn anew only where they have changed. A monkey plays with home and its pages, in all languages and in windows
/// that grow and shrink, and again and again a picture is drawn once more as a whole: both have to be the same to the pixel.
/// <c>Repaints SEED HOURS</c> needs a display; without one, run it under xvfb-run.
/// </summary>
public static class Repaints
{
    private const float SecondsOfRound = 10;

    private static readonly string[] pages =
    [
        "HomeView", "ModeSelectView", "GameStartView", "ShopView", "SettingsView", "FriendView", "RankView", "MeView",
        "PKMatchView", "RoleSelectView", "CourseView", "AboutUsView", "SagittoView", "TirevoView",
    ];

    public static void Run() => Play().GetAwaiter().GetResult();

    private static async Task Play()
    {
        var (seed, hours) = Asked.SeedAnd(usual: 0.1f);
        await using var club = new Club();
        using var game = new GameStage(new GameStart { Server = club.GateAddress, Scene = "Home", Language = 1 });
        using var window = new GameWindow(game.Stage, StartOptions.Parse(["--size", "1280x720"]));
        window.Run(() =>
        {
            if (game.Stage.Picture is not { } picture) return;
            var eye = new Eye(game.Stage, picture, seed);
            game.Stage.Picture = eye;
            var monkey = new Monkey(game, seed, pastime: dice => Visit(game, dice.Pick(pages)));
            for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalHours < hours;)
            {
                monkey.Play(SecondsOfRound);
                Console.WriteLine($"{Stopwatch.GetElapsedTime(start):hh\\:mm\\:ss} {eye}");
            }

            game.Stage.WantsToQuit = true;
        });
    }

    /// <returns>what it did</returns>
    private static string Visit(GameStage game, string page)
    {
        if (game.SceneName != "Home") game.Load("Home");
        GameSetup.Show(page);
        return page;
    }

    /// <summary>Sees each picture before the window shows it.</summary>
    private sealed class Eye(Stage stage, IPicture picture, int seed) : IPicture
    {
        private const int MostBetween = 12, PicturesOfWorlds = 20, MostWidth = 1920, MostHeight = 1080;

        private readonly Dice dice = new(seed);
        private readonly LastPicture last = new(stage);
        private readonly string folder = Directory.CreateTempSubdirectory("repaints-").FullName;
        private int untilNext, parts, seen, faults;

        public override string ToString() => $"{seen} pictures of {parts} that changed in part: {faults} differ. They lie in {folder}";

        public void Draw()
        {
            // Of the games that the monkey strays into, some pictures will do.
            if (stage.Cameras.Exists(static camera => camera.IsDrawn) && dice.Whole(0, PicturesOfWorlds) > 0) return;
            // Without a graphics chip, the largest windows would take all the time.
            if (stage.Screen.Width > MostWidth) stage.Screen.Resize(MostWidth, MostHeight);
            var (width, height) = (stage.Screen.Width, stage.Screen.Height);
            if ((width, height) != (Raylib.GetScreenWidth(), Raylib.GetScreenHeight())) Raylib.SetWindowSize(width, height);
            stage.Canvases.Paint();
            var change = last.FindChange();
            picture.Draw();
            var isPart = change != Bounds.Empty && (change.Size.X < width || change.Size.Y < height);
            if (isPart) parts++;
            if (isPart && --untilNext < 0) Compare(change);
            Raylib.EndDrawing();
        }

        private void Compare(Bounds change)
        {
            untilNext = dice.Whole(1, MostBetween);
            if (stage.Canvases.Shown.SelectMany(static canvas => canvas.Picture.Batches)
                .FirstOrDefault(static batch => batch.Texture is not null).Texture is not { } any) return;
            var before = Look();
            // A texture that has changed may be seen anywhere.
            any.Changed(0, 0);
            last.FindChange();
            picture.Draw();
            var whole = Look();
            seen++;
            if (MemoryMarshal.AsBytes(before.Pixels).SequenceEqual(MemoryMarshal.AsBytes(whole.Pixels))) return;

            faults++;
            Console.WriteLine($"FAULT {faults} after {stage.Clock.RealSeconds:0.00} s. Changed was {change.Min} to {change.Max}");
            File.WriteAllBytes(Path.Combine(folder, $"{faults}-in-part.png"), before.ToPng());
            File.WriteAllBytes(Path.Combine(folder, $"{faults}-whole.png"), whole.ToPng());
        }

        private unsafe Texture Look()
        {
            var (width, height) = (stage.Screen.Width, stage.Screen.Height);
            var fromTop = Rlgl.ReadScreenPixels(width, height);
            var texture = new Texture(width, height);
            for (var y = 0; y < height; y++)
                new ReadOnlySpan<Tint>(fromTop + 4 * y * width, width).CopyTo(texture.Pixels[((height - 1 - y) * width)..]);
            Raylib.MemFree(fromTop);
            return texture;
        }
    }
}
