using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>One of the tables that the game is made of.</summary>
public interface IModule
{
    /// <param name="callback">is told when the table stands; never, if there is none to be had</param>
    IEnumerator<Wait> LoadCSV(string fileName, Action callback);

    /// <exception cref="FormatException">a cell that is read holds no number, or a row is too short</exception>
    void SaveData(string[] lines);
}
