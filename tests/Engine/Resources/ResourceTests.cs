/*
 * Checks how a ResourceSet finds texts, pictures and clips in a folder filled beforehand. Paths
 * leave out the file's ending and must match in upper and lower case; whatever is missing, of
 * another kind or damaged comes back as null. Pictures asked for again are the same object.
 */
using System.Numerics;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Resources;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Tests.Resources;

public sealed class ResourceTests : IDisposable
{
    private readonly Log log = new();
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ResourcesAreFoundByPathWithoutEndingAndExactSpelling()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Texts"));
        File.WriteAllText(Path.Combine(folder, "Texts", "中文.json"), "{}");
        File.WriteAllText(Path.Combine(folder, "Texts", "b.csv"), "1,2");
        File.WriteAllText(Path.Combine(folder, "Square.svg"), """
            <svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><rect width="8" height="2" fill="#ff0000" fill-opacity="0.5"/></svg>
            """);
        // A second copy inside the folder that Prepare is called for below.
        File.Copy(Path.Combine(folder, "Square.svg"), Path.Combine(folder, "Texts", "Square.svg"));
        File.WriteAllText(Path.Combine(folder, "Damaged.png"), "no picture");
        var resources = new ResourceSet(folder, log);

        Assert.Equal("{}", resources.Text("Texts/中文"));
        Assert.Null(resources.Text("texts/b"));
        Assert.Null(resources.Texture("Texts/b"));
        Assert.Null(resources.Texture("Damaged"));

        var cheer = new Clip("Audios/喝彩", MixRole.Crowd, _ => Signal.Silence(1));
        // Clips come from code, not from a file, but are found by the same kind of path.
        resources.Add([cheer]);
        Assert.Same(cheer, resources.Clip("Audios/喝彩"));
        Assert.Null(resources.Clip("audios/喝彩"));

        var picture = resources.Texture("Square", scale: 2);
        Assert.NotNull(picture);
        Assert.Equal((16, 8), (picture.Width, picture.Height));
        // The upper half is red at half opacity: 127.5 becomes 128, and red stays at 255 because
        // it isn't multiplied by the opacity. The lower half is empty.
        Assert.Equal((255, 0, 128), (picture.Pixels[^1].R, picture.Pixels[^1].B, picture.Pixels[^1].A)); // the last row is the upper one
        Assert.Equal(0, picture.Pixels[0].A);
        Assert.Same(picture, resources.Texture("Square", scale: 2));

        resources.Prepare("Texts");
        var drawing = resources.Sprite("Texts/Square");
        // Without a scale the drawing keeps the size stated in the SVG.
        Assert.Equal(new Vector2(8, 4), drawing?.Size);
        Assert.Same(drawing, resources.Sprite("Texts/Square"));
    }
}
