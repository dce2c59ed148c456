namespace Fletchwise.App.Settings;

public enum ServerType { LocalTest, Produce, Test }
