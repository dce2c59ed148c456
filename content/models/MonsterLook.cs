using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>What tells one family of monsters from the others, from afar.</summary>
/// <param name="Girth">as a share of the usual width</param>
/// <param name="Stretch">as a share of the usual height</param>
/// <param name="Horn">how far the horns spread to the sides: 0 is upright</param>
public sealed record MonsterLook(Tint Skin, Tint Dark, Tint Belly, float Girth, float Stretch, float Horn, MonsterWeapon Weapon)
{
    public static MonsterLook Swordsman { get; } = new("#2FA79B", "#176E6B", "#D6FFF0", 1, 1, 0.3f, MonsterWeapon.Sword);

    public static MonsterLook Axeman { get; } = new("#7A52C7", "#50309A", "#E3D0FF", 1.16f, 0.94f, 1, MonsterWeapon.Axe);

    public static MonsterLook Spearman { get; } = new("#F4ECD8", "#8FA0B4", "#FFFFFF", 0.82f, 1.1f, 0.1f, MonsterWeapon.Spear);

    public static MonsterLook FlagBearer { get; } = new("#E0453A", "#A82432", "#FFC9A0", 1.08f, 1, 0.6f, MonsterWeapon.Flag);
}
