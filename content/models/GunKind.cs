/*
 * Lists the guns; their values, counted from zero, index HeldGun's models.
 */
namespace Fletchwise.Content.Models;

public enum GunKind { Pistol, Rifle, Marksman }
