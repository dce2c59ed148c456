using Lu.Geometry2D.Float;

namespace LuInfraredLocate.Vek;

/// <summary>Leaves out the parts of a picture where nothing of interest can be, while the display is not known yet.</summary>
public interface IPixelCheaker
{
    bool OutArea2D(Vector pixelPosition, Vector imageSize);
}
