/*
 * Reports the path for which TemplateSet.Make found no template.
 */
namespace Fletchwise.Engine.Scenes;

public sealed class TemplateMissingException(string path)
    : Exception($"No template '{path}'. Is it spelled as where it was added?");
