using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The line to the boards of the drills.</summary>
public sealed class UserManager : MonoSingleton<UserManager>;
