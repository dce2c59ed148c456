namespace Fletchwise.Ui.Views;

/// <summary>Something that the back key closes, as long as it is among the <see cref="OpenPages"/>.</summary>
public interface MenuBackInterface
{
    /// <summary>False: it stays, and is asked again at the next press.</summary>
    bool OnMenuBack();
}
