namespace Fletchwise.Menus.Controller;

public enum CalibrationState
{
    Ready, Running, Done, Failed,

    /// <summary>The controller was gone before it was done.</summary>
    Cut,
}
