namespace Fletchwise.Games.Archer.Guide;

/// <summary>How far a player has come with his first infrared controller.</summary>
public enum TipStep { None, CrossHairTip, CalibrationOffset, Finish }
