using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Widgets;

/// <summary>A crosshair that looks different for guns.</summary>
public sealed class SwitchCrossHair : Component
{
    private const float GunSize = 98;

    private Look? old; // null: bows keep the picture that they have

    private Image Image => Need<Image>();

    public void ShowOldImage(bool isOld)
    {
        if (old is null) return;
        var look = isOld ? old : new Look(Stage.Resources.Sprite("Textures/Aim/GunCrossHair"), new Vector2(GunSize), Color.White);
        Image.Sprite = look.Sprite;
        Image.Rect.Resize(look.Size);
        Image.Color = look.Color;
    }

    protected override void OnStarted()
    {
        if (!GlobalData.IsGun) return;
        old = new Look(Image.Sprite, Image.Rect.Size, Image.Color);
        ShowOldImage(false);
    }

    private sealed record Look(Sprite? Sprite, Vector2 Size, Color Color);
}
