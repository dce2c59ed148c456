/*
 * Tells bow from gun; GlobalData starts with Archery.
 */
namespace Fletchwise.Game.App.Selection;

public enum DeviceMode { Archery, Gun }
