using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>The same as <see cref="LostFrames"/> for the camera of a player with a gun.</summary>
public static class LostPictures
{
    public static void Run() => EachStep.Fail(CameraEvening.Names, Enum.GetValues<Stumble>(), CameraEvening.Play);
}
