namespace Fletchwise.Content.Models;

/// <summary>What a monster holds in its right hand.</summary>
public enum MonsterWeapon { Sword, Axe, Spear, Flag }
