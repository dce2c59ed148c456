namespace Fletchwise.Desktop.Rendering;

/// <summary>What the renderer hands to shaders; each is the uniform of this name with a "u" before it.</summary>
internal enum FrameValue
{
    Model, ViewProjection, SunMatrix, Eye, Time,
    SunDirection, Sun, Sky, Ground, Haze, HazeInSun, HazeFrom, Air, Greyness, HeroLight,
    ShadowMap, GrainMap, Panorama, PanoramaBefore, Faded, Picture,
    DiscDirection, Zenith, Horizon, Glow, CloudLight, CloudShade, SkyShape, Exposure,
}
