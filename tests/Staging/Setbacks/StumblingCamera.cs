/*
 * Passes everything on to a simulated camera and spoils the one step that finds StepsLeft at zero.
 * Resize, Set and one in nineteen of the pictures Trade gets count it down; below zero nothing
 * fails any more. Trade first covers the camera with what the stage shows, and keeps a copy of the
 * last good picture where Spoil may have to give an old one again.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Staging.Setbacks;

/// <summary>A camera on which all goes well but one step: a picture, or something that is set at it.</summary>
public sealed class StumblingCamera(SimulatedCamera camera, Stumble how) : ICamera
{
    // Of the sixty in a second, few are worth a try.
    private const int PicturesPerStep = 19, PicturesAway = 60;

    private readonly CameraPicture before = new();
    private int pictures, picturesAway;

    /// <summary>So many steps still go well.</summary>
    public int StepsLeft { get; set; } = int.MaxValue;

    public string Name => camera.Name;
    public bool IsPresent => picturesAway == 0;
    public IReadOnlyList<(int Width, int Height)> Sizes => camera.Sizes;
    public IReadOnlyList<CameraControl> Controls => camera.Controls;

    public void Resize(int width, int height)
    {
        if (StepsLeft-- != 0) camera.Resize(width, height);
        else if (how == Stumble.Refused) picturesAway = PicturesAway;
    }

    /// <summary>
    /// The due setting isn't passed on, yet it is reported as done unless it is to be refused.
    /// </summary>
    public bool Set(string control, int value) => StepsLeft-- == 0 ? how != Stumble.Refused : camera.Set(control, value);

    public bool Trade(ref CameraPicture picture)
    {
        LookAtScreen();
        if (picturesAway > 0) picturesAway--;
        // After a refusal picturesAway is 60: the next 59 calls bring nothing, and the 60th asks
        // the camera again.
        if (picturesAway > 0 || !camera.Trade(ref picture)) return false;
        if (pictures++ % PicturesPerStep == 0 && StepsLeft-- == 0) return Spoil(picture);
        // Copied only after the check above, so that Spoil still finds the picture before this
        // one.
        if (how is Stumble.Twice or Stumble.Late) picture.Pixels.CopyTo(before.Resize(picture.Width, picture.Height).Pixels);
        return true;
    }

    public void Dispose() => camera.Dispose();

    private bool Spoil(CameraPicture picture)
    {
        switch (how)
        {
            // With no earlier picture to repeat, these fall to the default and the picture is
            // lost.
            case Stumble.Twice or Stumble.Late when before.Width > 0:
                before.Pixels.CopyTo(picture.Resize(before.Width, before.Height).Pixels);
                return true;
            case Stumble.Cut:
                picture.Pixels[(picture.Pixels.Length / 2)..].Clear();
                return true;
            case Stumble.Wrong:
                picture.Pixels.Clear();
                return true;
            case Stumble.Refused:
                picturesAway = PicturesAway;
                return false;
            default: return false;
        }
    }

    /// <summary>A search for the screen covers it.</summary>
    private void LookAtScreen()
    {
        (Vector2, Vector2, float)? cover = Stage.Current.Find("BackQuad") is { } quad
            ? (Vector2.Zero, Vector2.One, quad.Need<Image>().Color.R) : null;
        if (camera.Cover != cover) camera.Cover = cover;
    }
}
