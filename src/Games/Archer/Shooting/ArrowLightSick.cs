/*
 * Started arrows enter one shared set and leave it when destroyed, so that RecoveryAll can give
 * the default materials back to each arrow in it.
 */
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Lets the last arrow that hit shine.</summary>
public sealed class ArrowLightSick : Component
{
    private static readonly Slot<HashSet<ArrowLightSick>> all = new(static () => []);

    public required Material[] defaultMats { get; init; }

    public required Material lightSickMat { get; init; }

    public static void RecoveryAll()
    {
        foreach (var arrow in all.Value) arrow.Recovery();
    }

    /// <summary>
    /// Only the first default material is swapped, so the array needs at least one entry.
    /// </summary>
    public void Hit() => Need<MeshRenderer>().Materials.Replace(defaultMats[0], lightSickMat);

    public void Recovery() => Need<MeshRenderer>().Materials.Replace(defaultMats);

    protected override void OnStarted() => all.Value.Add(this);

    protected override void OnDestroyed() => all.Value.Remove(this);
}
