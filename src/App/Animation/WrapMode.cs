namespace Fletchwise.App.Animation;

public enum WrapMode { Once = 1, Loop = 2 }
