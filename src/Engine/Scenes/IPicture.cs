namespace Fletchwise.Engine.Scenes;

/// <summary>Whoever shows the stage: called once a frame when everything stands in its place.</summary>
public interface IPicture
{
    void Draw();
}
