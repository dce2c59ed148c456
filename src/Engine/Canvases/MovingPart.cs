using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>What moves together in a <see cref="MovingDrawing"/>, or lies still above something that moves.</summary>
/// <param name="Place">in the units of the drawing, from its upper left corner</param>
internal sealed record MovingPart(VectorSprite Picture, Rect Place, MovingWay[] Ways)
{
    public MovingPose At(float seconds)
    {
        var pose = new MovingPose(Matrix3x2.Identity, 1);
        foreach (var way in Ways) way.Carry(ref pose, seconds);
        return pose;
    }
}
