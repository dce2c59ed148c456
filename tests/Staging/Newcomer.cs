using Fletchwise.Game;
using Fletchwise.Ui.Controls;
using Button = Fletchwise.Engine.Controls.Button;

namespace Fletchwise.Staging;

/// <summary>Somebody in front of the login scene, who has agreed to everything.</summary>
public sealed class Newcomer : IDisposable
{
    /// <param name="gate">as "127.0.0.1:1234"</param>
    /// <param name="data">null: nothing outlives the test</param>
    /// <param name="accepts">answers the first question</param>
    /// <param name="size">of the window; null: as usual</param>
    public Newcomer(
        string gate, string? data = null, bool accepts = true, int language = 1, (int Width, int Height)? size = null)
    {
        Game = new GameStage(new GameStart { Server = $"http://{gate}", Scene = "Canvas", Language = language }, data);
        if (size is var (width, height)) Game.Stage.Screen.Resize(width, height);
        Game.Load("Login").Advance(0.5f);
        if (accepts && Sees("agreement_agree")) Click("agreement_agree"); // asked once on each machine
    }

    public GameStage Game { get; }

    public string? Tip => Game.TipText();

    /// <summary>The sentence below a field; null: nothing is wrong with it</summary>
    public string? FaultAt(string field) => FieldOf(field).Fault;

    public string Text(string field) => FieldOf(field).Text;

    public void Write(string field, string text) => FieldOf(field).Text = text;

    public bool Sees(string name) => Game.Stage.Find(name) is not null;

    public void Click(string name)
    {
        var found = Game.Stage.Find(name) ?? throw new InvalidOperationException($"There is no '{name}' to click.");
        found.Need<Button>().Invoke();
        Game.Advance(0.1f);
    }

    public void SolvePuzzle() => Game.SolvePuzzle();

    public void Dispose() => Game.Dispose();

    private TextField FieldOf(string name) => Game.Stage.Find(name)?.Need<TextField>()
        ?? throw new InvalidOperationException($"There is no field '{name}'.");
}
