namespace Fletchwise.Ui.Elements;

/// <summary>Room in which each child has a <see cref="Place"/>: a corner, an edge, the middle or all of it.</summary>
public sealed class Area : Group
{
    protected override Surround Within => Surround with { Flow = null };

    protected override void Compose(Surround surround) => RaiseChildren();
}
