namespace Fletchwise.Games.Simulator.Kit;

/// <summary>What lies over what, lowest first. The canvases know the same names.</summary>
public enum UIViewLayer { None, BackGround, Base, Popup, Top, Debug }
