using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>The same as <see cref="LostFrames"/> for the camera of a player with a gun.</summary>
public static class LostPictures
{
    public static void Run()
    {
        foreach (var how in Enum.GetValues<Stumble>().Where(static how => Asked.Text("how") is not { } said || said == $"{how}"))
            foreach (var name in CameraEvening.Names.Where(Asked.Concerns))
                EachStep.Fail($"{name}, {how}", step => CameraEvening.Play(name, how, step));
    }
}
