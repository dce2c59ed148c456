namespace Fletchwise.Games.Wall.Sharing;

/// <summary>Something that there is once, until the game is entered or left.</summary>
public interface ISingletonExpand
{
    void ClearSingleton();
}
