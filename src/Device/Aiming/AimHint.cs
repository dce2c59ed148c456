namespace Fletchwise.Device.Aiming;

/// <summary>What a player should know at home.</summary>
public enum AimHint { NoController, Mouse, Aim, MouseAims, Calibrate, Centre, ChooseArchery, ChooseShooting }
