using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>All pieces of one kind, busy or not.</summary>
internal sealed class Pooled(string template, Transform parent)
{
    private readonly List<GameObject> pieces = [];

    public void Prepare(int count)
    {
        for (var i = 0; i < count; i++) Make();
    }

    /// <summary>An idle one, still switched off.</summary>
    public GameObject Take() => FindIdle() ?? Make();

    /// <summary>null: all are out</summary>
    public GameObject? FindIdle()
    {
        foreach (var piece in pieces)
            if (!piece.IsActive)
                return piece;
        return null;
    }

    public void RecycleAll()
    {
        foreach (var piece in pieces) piece.IsSwitchedOn = false;
    }

    private GameObject Make()
    {
        var piece = Stage.Current.Build(() =>
        {
            var made = Stage.Current.Templates.Make(template, parent);
            made.IsSwitchedOn = false;
            return made;
        });
        pieces.Add(piece);
        return piece;
    }
}
