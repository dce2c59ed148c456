using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>Finds the display in the camera's pictures, and keeps what was found and what the player marked himself.</summary>
public sealed class ScreenIdentification(LuInfraredCameraHandler cameraHandler)
{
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
    public bool[] LastQuadSemiAutoState { get; } = new bool[4];

    /// <param name="Capture">so many pictures are looked at in each step</param>
    /// <param name="Delay">so many are left out before</param>
    public void LocateScreen(int Capture, int Delay)
    {
        OnLocateScreenEnter?.Invoke();
        OnLocateScreenEnd?.Invoke();
    }

    /// <summary>A new picture, while there may be a search.</summary>
    /// <returns>true: the search needs it; false: there is none</returns>
    public bool Update(CameraPicture cam) => false;

    /// <returns>false: there is no such result</returns>
    public bool SelectScreenAfterLocate(ScreenLocate.ScreenIdentificationTag tag)
    {
        if (ScreenLocate.Main?.LastQuadState(tag) is not { } quad) return false;
        SetScreenQuad(quad);
        return true;
    }

    public void SetScreenQuad(QuadrilateralInCamera quad) => Screen.QuadInCamera = quad;

    public void ClearQuadCache() => Screen.QuadInCamera = QuadManual = QuadSemiAuto = QuadAuto = null;
}
