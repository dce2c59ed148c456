using System.Numerics;

namespace Fletchwise.Engine.Physics;

/// <param name="Share">of the way that was gone before; 0 where the shapes touched from the beginning</param>
/// <param name="Normal">of the surface that was met; nothing where the shapes touched from the beginning</param>
internal readonly record struct Impact(float Share, Vector3 Normal);
