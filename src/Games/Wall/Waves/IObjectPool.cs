using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>Keeps what comes and goes often. It grows when all are out, and never shrinks.</summary>
public interface IObjectPool
{
    void Init();

    /// <summary>One that nobody uses; null: it has to be told which kind.</summary>
    GameObject? GetObject();

    void RecycleAll();
}
