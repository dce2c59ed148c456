using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Kd.UI;

/// <summary>Grows a background until it covers its whole canvas.</summary>
public sealed class BackgroundAdapter : Component
{
    /// <summary>null: the nearest one above is found at first use</summary>
    public CanvasScaler? _scaler;

    /// <summary>Frames in which it is applied again: a canvas may take its size late.</summary>
    public int needUpdateCount = 3;

    public void UpdateScale()
    {
        _scaler ??= GameObject.GetAbove<CanvasScaler>();
        if (_scaler?.Transform is not RectTransform canvas) return;
        var share = canvas.SizeDelta / _scaler.ReferenceResolution;
        Transform.LocalScale = new Vector3(MathF.Max(share.X, share.Y));
    }

    protected override void OnStarted() => UpdateScale();

    protected override void OnFrame()
    {
        if (needUpdateCount <= 0) return;
        needUpdateCount--;
        UpdateScale();
    }
}
