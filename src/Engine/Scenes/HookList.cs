namespace Fletchwise.Engine.Scenes;

/// <summary>Components in the order in which a hook calls them: by the number of their class, then by age.</summary>
internal sealed class HookList
{
    private (int Order, List<Component> Components)[] groups = [];

    public void Add(int order, Component component)
    {
        var components = groups.FirstOrDefault(group => group.Order == order).Components;
        if (components is null)
        {
            groups = [.. groups, (order, components = [])];
            Array.Sort(groups, static (a, b) => a.Order.CompareTo(b.Order));
        }

        // Almost always the last place: only who was switched off for long comes after younger ones.
        var place = components.Count;
        while (place > 0 && components[place - 1].Sequence > component.Sequence) place--;
        components.Insert(place, component);
    }

    public void RemoveDestroyed()
    {
        foreach (var group in groups) group.Components.RemoveAll(static component => component.IsDestroyed);
    }

    public Enumerator GetEnumerator() => new(groups);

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
                    if (components[index].IsRunning)
                        return true;
            }
            return false;
        }
    }
}
