namespace Fletchwise.App.Navigation;

/// <summary>
/// A screen that the back key closes.
/// It joins <see cref="MenuBackController.views"/> when it starts and leaves when it is destroyed.
/// </summary>
public interface MenuBackInterface
{
    /// <summary>False: it stays, and is asked again at the next press.</summary>
    bool OnMenuBack();

    /// <summary>Where nobody signs in, the back key leaves it alone.</summary>
    bool StaysInStandalone => false;
}
