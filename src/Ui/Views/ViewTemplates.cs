using System.Reflection;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>Makes the templates of screens from their classes.</summary>
public static class ViewTemplates
{
    /// <summary>Adds every screen of a program that has a <see cref="TemplateAttribute"/>.</summary>
    public static void AddAll(TemplateSet templates, Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            foreach (var template in type.GetCustomAttributes<TemplateAttribute>(inherit: false))
                templates.Add(template.Path, () => Make((ViewBase)(Activator.CreateInstance(type)
                    ?? throw new InvalidOperationException($"The screen {type.Name} needs a constructor without parameters."))));
    }

    public static void Add<T>(TemplateSet templates, string path) where T : ViewBase, new()
        => templates.Add(path, () => Make(new T()));

    /// <summary>The object of a screen, with all that stands on it.</summary>
    public static GameObject Make(ViewBase view) => Stage.Current.Build(() =>
    {
        var screen = new GameObject(view.GetType().Name, RectTransform.Filling()) { Layer = Layers.Ui };
        if (view.SortOrder is { } order) screen.Add(new Canvas { SortOrder = order });
        screen.Add(view);
        view.Compose();
        return screen;
    });
}
