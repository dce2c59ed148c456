using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Breaks a fruit open little by little: its pieces move apart, and the flesh shows between them.</summary>
public sealed class Cracks : Component
{
    private const float Widest = 0.5f, SharePerSecond = 2;

    private GameObject[] pieces = []; // none: it is whole
    private float shown;

    public required FruitLook Look { private get; init; }

    public required MeshRenderer Body { private get; init; }

    /// <summary>0: whole; 1: it would fall apart.</summary>
    public float Share { get; private set; }

    public void OpenTo(float share)
    {
        Share = share;
        if (pieces.Length > 0) return;
        Body.Enabled = false;
        pieces = [.. Look.Pieces.Select(piece => new GameObject("Piece") { With = [new MeshRenderer(piece, Body.Material)] })];
        foreach (var piece in pieces) piece.Transform.SetParent(Transform, keepWorldPose: false);
    }

    protected override void OnFrame()
    {
        if (shown >= Share) return;
        shown = Vectors.Towards(shown, Share, SharePerSecond * Clock.FrameSeconds);
        for (var i = 0; i < pieces.Length; i++)
            pieces[i].Transform.LocalPosition = Look.Pieces[i].Bounds.Centre * (shown * Widest);
    }
}
