namespace Fletchwise.Ui.Views;

/// <summary>The path under which a screen is asked for, as "Prefabs/Views/HomeView". A screen may have several.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
