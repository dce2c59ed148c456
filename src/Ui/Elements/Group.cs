using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Elements;

/// <summary>An element that holds others.</summary>
public abstract class Group : Element
{
    public Element[] Children { get; init; } = [];

    /// <summary>Puts one more behind the others, on a screen that stands.</summary>
    public GameObject Add(Element child)
    {
        var added = child.Raise(Inside, Within);
        OnAdded(added);
        return added;
    }

    /// <summary>Shows a list: one element for each of its items, in place of what was there.</summary>
    public void Fill<T>(IEnumerable<T> items, Func<T, Element> row)
    {
        Clear();
        foreach (var item in items) Add(row(item));
    }

    /// <summary>Takes away all that it holds, to show something else.</summary>
    public virtual void Clear()
    {
        foreach (var child in Inside.Children.ToArray()) child.GameObject.Destroy();
    }

    /// <summary>Where its children hang.</summary>
    protected virtual Transform Inside => Transform;

    /// <summary>What its children find.</summary>
    protected abstract Surround Within { get; }

    /// <summary>For what belongs between two children.</summary>
    protected virtual void OnAdded(GameObject child) { }

    protected void RaiseChildren()
    {
        foreach (var child in Children) Add(child);
    }
}
