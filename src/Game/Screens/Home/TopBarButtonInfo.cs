using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Selection;

namespace Fletchwise.Game.Screens.Home;

/// <summary>A tab that stands for a kind of controller.</summary>
/// <param name="container">for the batteries of the controllers</param>
public sealed record TopBarButtonInfo(string Name, DeviceMode deviceMode, Transform container);
