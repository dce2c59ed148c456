/*
 * Tells the kinds of match apart; None, the default, means none is chosen.
 */
namespace Fletchwise.Game.App.Selection;

public enum PKMatchType { None, LocalPK, OnlinePK }
