/*
 * Two ways to wrap, numbered from 1, so a default value is neither.
 */
namespace Fletchwise.Game.App.Animation;

public enum WrapMode { Once = 1, Loop = 2 }
