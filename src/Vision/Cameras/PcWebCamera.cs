/*
 * Wraps a camera and supplies brightness and contrast itself where the camera refuses them. Set
 * offers each value to the camera first; on refusal it keeps the level and refills the table of
 * greys, through which Trade then sends each pixel. Controls adds those two to the camera's own
 * only while the camera lists none of that name.
 */
namespace Fletchwise.Vision.Cameras;

/// <summary>Many cameras can't be set. Then their pictures are made brighter, darker, harder or softer here.</summary>
public sealed class PcWebCamera(ICamera camera) : ICamera
{
    private const int Most = 100, Middle = 50;
    private const string Brightness = "PU_BRIGHTNESS", Contrast = "PU_CONTRAST";

    private readonly Dictionary<string, int> levels = new() { [Brightness] = Middle, [Contrast] = Middle };
    private readonly byte[] greys = new byte[256];
    private bool isAdjusted;

    public string Name => camera.Name;
    public bool IsPresent => camera.IsPresent;
    public IReadOnlyList<(int Width, int Height)> Sizes => camera.Sizes;

    public IReadOnlyList<CameraControl> Controls =>
    [
        .. camera.Controls,
        .. levels.Where(level => !Has(level.Key))
            .Select(static level => new CameraControl(level.Key, 0, Most, Middle, level.Value)),
    ];

    /// <param name="brightness">from -1 to 1</param>
    /// <param name="contrast">from -1, all grey, to 1</param>
    public static byte AdjustBrightnessContrast(byte pixel, float brightness, float contrast)
        => (byte)(Math.Clamp((contrast + 1) * (pixel / 255f - 0.5f) + 0.5f + brightness, 0, 1) * 255);

    public void Resize(int width, int height) => camera.Resize(width, height);

    public bool Set(string control, int value)
    {
        if (camera.Set(control, value)) return true;
        if (!levels.ContainsKey(control)) return false;
        levels[control] = Math.Clamp(value, 0, Most);
        // With both levels at the middle, Trade hands the picture on untouched.
        isAdjusted = levels.Values.Any(static level => level != Middle);
        // Worked out once per change, so a pixel costs one lookup. Contrast 75 with brightness 50
        // turns grey 200 into 236.
        for (var i = 0; i < greys.Length; i++) greys[i] = AdjustBrightnessContrast((byte)i, Share(Brightness), Share(Contrast));
        return true;
    }

    public bool Trade(ref CameraPicture picture)
    {
        if (!camera.Trade(ref picture)) return false;
        if (isAdjusted)
            foreach (ref var pixel in picture.Pixels) pixel = greys[pixel];
        return true;
    }

    public void Dispose() => camera.Dispose();

    private bool Has(string control) => camera.Controls.Any(one => one.Name == control);

    /// <summary>
    /// Maps 0 to 100 onto -1 to 1: 75 gives 0.5. The cast comes before the division, which would
    /// otherwise drop the fraction.
    /// </summary>
    private float Share(string control) => (float)(levels[control] - Middle) / Middle;
}
