/*
 * Lists the states of a control; Normal is the default value.
 */
namespace Fletchwise.Engine.Controls;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }
