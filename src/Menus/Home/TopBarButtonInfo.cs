using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Home;

/// <summary>A tab that stands for a kind of controller.</summary>
/// <param name="container">for the batteries of the controllers</param>
public sealed record TopBarButtonInfo(string Name, DeviceMode deviceMode, Transform container);
