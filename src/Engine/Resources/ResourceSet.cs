using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Sound;
using SkiaSharp;
using Svg.Skia;
using Sprite = Fletchwise.Engine.Canvases.Sprite;
using VectorSprite = Fletchwise.Engine.Canvases.VectorSprite;

namespace Fletchwise.Engine.Resources;

/// <summary>What came with the program, by path without ending, as "Textures/Bow". Case matters on every system.</summary>
public sealed class ResourceSet
{
    private static readonly string[] TextEndings = [".json", ".csv", ".txt", ".xml"];
    private static readonly string[] PictureEndings = [".svg", ".png", ".jpg"];

    private readonly Dictionary<string, string> texts = [];
    private readonly Dictionary<string, string> pictures = [];
    private readonly Dictionary<string, Clip> clips = [];
    private readonly Dictionary<(string Path, float Scale), WeakReference<Texture>> textures = [];
    private readonly Dictionary<string, WeakReference<Sprite>> sprites = [];
    private readonly Dictionary<string, Lazy<VectorSprite?>> coming = [];
    private readonly HashSet<string> missing = [];
    private readonly Log log;

    public ResourceSet(string folder, Log log)
    {
        this.log = log;
        if (!Directory.Exists(folder)) return;

        // Listed once: so spelling counts the same on every disk, and a question costs nothing.
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var ending = Path.GetExtension(file);
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/')[..^ending.Length];
            if (TextEndings.Contains(ending)) texts[path] = file;
            else if (PictureEndings.Contains(ending)) pictures[path] = file;
        }
    }

    /// <summary>Sounds are made and not read: whoever starts the game hands them in.</summary>
    public void Add(IEnumerable<Clip> sounds)
    {
        foreach (var clip in sounds) clips[clip.Path] = clip;
    }

    /// <summary>null: there is none of this path</summary>
    public string? Text(string path) => Find(texts, path) is { } file ? Read(file, File.ReadAllText) : null;

    /// <summary>Shared by all who ask for it, as long as somebody uses it; null: there is none of this path.</summary>
    /// <param name="scale">how many pixels a drawn picture gets for each of its units</param>
    public Texture? Texture(string path, float scale = 1)
    {
        if (textures.TryGetValue((path, scale), out var known) && known.TryGetTarget(out var texture)) return texture;
        if (Find(pictures, path) is not { } file) return null;

        texture = Read(file, _ => file.EndsWith(".svg") ? Draw(file, scale) : Rendering.Texture.Decode(File.ReadAllBytes(file)));
        if (texture is not null) textures[(path, scale)] = new WeakReference<Texture>(texture);
        return texture;
    }

    /// <summary>
    /// Reads all drawings right in a folder on another thread, so that the first who ask for them need not wait.
    /// </summary>
    public void Prepare(string folder)
    {
        var drawings = new List<Lazy<VectorSprite?>>();
        foreach (var (path, file) in pictures)
            if (path == $"{folder}/{Path.GetFileName(path)}" && file.EndsWith(".svg") && !sprites.ContainsKey(path))
                drawings.Add(coming[path] = new(() => Read(file, VectorSprite.Load)));
        Task.Run(() => drawings.ForEach(static drawing => _ = drawing.Value));
    }

    /// <summary>
    /// For canvases: a drawing stays sharp at every size. Shared as textures are; null: there is none of this path.
    /// </summary>
    public Sprite? Sprite(string path)
    {
        if (sprites.TryGetValue(path, out var known) && known.TryGetTarget(out var sprite)) return sprite;
        if (Find(pictures, path) is not { } file) return null;

        if (coming.Remove(path, out var prepared)) sprite = prepared.Value;
        else if (file.EndsWith(".svg")) sprite = Read(file, VectorSprite.Load);
        else sprite = Texture(path) is { } texture ? (Sprite)texture : null;
        if (sprite is not null) sprites[path] = new WeakReference<Sprite>(sprite);
        return sprite;
    }

    /// <summary>null: there is none of this path</summary>
    public Clip? Clip(string path) => Find(clips, path);

    private static Texture? Draw(string file, float scale)
    {
        using var drawing = new SKSvg();
        if (drawing.Load(file) is not { } picture) return null;

        var size = picture.CullRect;
        using var bitmap = new SKBitmap(new SKImageInfo(
            Math.Max((int)MathF.Ceiling(size.Width * scale), 1), Math.Max((int)MathF.Ceiling(size.Height * scale), 1)));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        canvas.DrawPicture(picture, -size.Left, -size.Top);
        return Rendering.Texture.From(bitmap);
    }

    private T? Find<T>(Dictionary<string, T> all, string path) where T : class
    {
        if (all.TryGetValue(path, out var found)) return found;
        if (missing.Add(path)) log.Warning($"There is no resource '{path}'. Is it spelled as on disk?");
        return null;
    }

    private T? Read<T>(string file, Func<string, T?> read) where T : class
    {
        try { return read(file); }
        catch (Exception exception)
        {
            log.Error($"The resource '{file}' can't be read: {exception.Message}");
            return null;
        }
    }
}
