using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Fitting;

/// <summary>
/// Lets its canvas go by the height on wide screens and by the width on others, and keeps a panel off notches and round corners.
/// </summary>
public sealed class CanvasAutoAdapter : Component
{
    private const float WidestByWidth = 16f / 9;

    public Canvas? canvas;
    public CanvasScaler? canvasScaler;

    /// <summary>null: nothing has to keep off</summary>
    public RectTransform? safeAreaPanel;

    public void ApplyCanvasScalerSettings()
    {
        if (canvasScaler is null) return;
        var ratio = (float)Stage.Screen.Width / Stage.Screen.Height;
        canvasScaler.Match = ratio > WidestByWidth ? 1 : 0;
        Log.Info($"Screen Ratio: {ratio}, Match Mode: {canvasScaler.Match}");
    }

    public void ApplySafeArea()
    {
        if (safeAreaPanel is null) return;
        var (safe, screen) = (Stage.Screen.SafeArea, new Vector2(Stage.Screen.Width, Stage.Screen.Height));
        safeAreaPanel.AnchorMin = new Vector2(safe.X, safe.Y) / screen;
        safeAreaPanel.AnchorMax = new Vector2(safe.X + safe.Z, safe.Y + safe.W) / screen;
        Log.Info($"Safe Area Applied: {safe}");
    }

    protected override void OnStarted()
    {
        canvas ??= Get<Canvas>();
        canvasScaler ??= Get<CanvasScaler>();
        ApplyCanvasScalerSettings();
        ApplySafeArea();
    }
}
