/*
 * Tells three kinds of server apart; LocalTest is the default value.
 */
namespace Fletchwise.Game.App.Configuration;

public enum ServerType { LocalTest, Produce, Test }
