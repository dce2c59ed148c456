using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>The short texts that rise from what happens.</summary>
public sealed class FlotagePool : Singleton<FlotagePool>, IObjectPool
{
    public const string Text = "UI/TextFlotage";

    private const int AtOnce = 10;

    private Pooled? flotageObjs; // null: the game is not up yet

    public void Init()
    {
        flotageObjs = new Pooled(Text, UIManager.GetInstance().FlotageRoot);
        flotageObjs.Prepare(AtOnce);
    }

    public GameObject? GetObject() => flotageObjs?.Take();

    public void RecycleAll() => flotageObjs?.RecycleAll();
}
