namespace Fletchwise.Ui.Elements;

/// <summary>Nothing, that takes room: with a share, it pushes what follows to the far end.</summary>
public sealed class Space : Element
{
    protected override void Compose(Surround surround) { }
}
