namespace Fletchwise.App.Playing;

public enum PKMatchType { None, LocalPK, OnlinePK }
