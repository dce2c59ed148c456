namespace Fletchwise.Engine.Scenes;

/// <summary>Components in the order in which a hook calls them: by the number of their class, then by age.</summary>
internal sealed class HookList
{
    private (int Order, List<Component> Components)[] groups = [];

    public void Add(int order, Component component)
    {
        foreach (var group in groups)
        {
            if (group.Order != order) continue;
            group.Components.Add(component);
            return;
        }

        // A new array, since somebody may be walking the old one.
        groups = [.. groups.Append((order, [component])).OrderBy(group => group.Item1)];
    }

    public void RemoveDestroyed()
    {
        foreach (var group in groups) group.Components.RemoveAll(static component => component.IsDestroyed);
    }

    public Enumerator GetEnumerator() => new(groups);

    /// <summary>Walks by index: what is added on the way is met too, but waits for its start.</summary>
    public struct Enumerator((int Order, List<Component> Components)[] groups)
    {
        private int group;
        private int index = -1;

        public readonly Component Current => groups[group].Components[index];

        public bool MoveNext()
        {
            for (index++; group < groups.Length; group++, index = 0)
            {
                var components = groups[group].Components;
                for (; index < components.Count; index++)
                    if (components[index] is { WasStarted: true, IsRunning: true })
                        return true;
            }

            return false;
        }
    }
}
