/*
 * Lets code name one of a colour's three channels.
 */
namespace Lu.Project;

public enum ColorChannel { Red, Green, Blue }
