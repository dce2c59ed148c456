/*
 * Clones an object tree in two passes inside one Build. CopyTree first makes a twin of each
 * object, transform and component and notes the pairs in twins; then CopyFields fills the twins,
 * and Twin decides for each value whether it is mapped, copied or shared. The passes can't be
 * merged: a field may point to something further on in the tree, and its twin must exist by then.
 * FieldsOf picks the fields of a class, and the static cache keeps them by type.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Scenes;

/// <summary>Copies a living tree field by field.</summary>
internal static class Copier
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    public static GameObject Copy(GameObject source, Transform? parent) => source.Stage.Build(() =>
    {
        var twins = new Dictionary<Living, Living>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(source, twins);
        copy.Name = source.Name + "(Clone)";
        // Without a parent the copy stays a root in the active scene, where its constructor put
        // it, even if the source was a child.
        if (parent is not null) copy.Transform.SetParent(parent, keepWorldPose: false);

        foreach (var (original, twin) in twins)
            if (original is Component or Transform)
                CopyFields(original, twin, twins);
        // Taken again for the root, because SetParent and the field pass ran after CopyTree had
        // set the pose.
        copy.Transform.TakeLocalPose(source.Transform);
        return copy;
    });

    private static GameObject CopyTree(GameObject source, Dictionary<Living, Living> twins)
    {
        var copy = new GameObject(source.Name, (Transform)New(source.Transform.GetType()))
        {
            Tag = source.Tag,
            Layer = source.Layer,
            IsSwitchedOn = source.IsSwitchedOn,
        };
        copy.Transform.TakeLocalPose(source.Transform);
        twins.Add(source, copy);
        twins.Add(source.Transform, copy.Transform);

        foreach (var component in source.Components)
        {
            var twin = (Component)New(component.GetType());
            // The switch lies in Component, which the field pass leaves out, so it is carried over
            // by hand.
            twin.CopySwitch(component);
            copy.Add(twin);
            twins.Add(component, twin);
        }

        foreach (var child in source.Transform.Children)
            CopyTree(child.GameObject, twins).Transform.SetParent(copy.Transform, keepWorldPose: false);
        return copy;
    }

    private static object New(Type type)
        => type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])?.Invoke(null)
        ?? throw new InvalidOperationException($"{type.Name} can't be copied: it has no constructor without parameters.");

    private static void CopyFields(Living source, Living copy, Dictionary<Living, Living> twins)
    {
        foreach (var field in Fields.GetOrAdd(source.GetType(), FieldsOf))
            field.SetValue(copy, Twin(field.GetValue(source), twins));
    }

    /// <summary>Own things are copied, shared ones (meshes, pictures, sounds) stay shared.</summary>
    private static object? Twin(object? value, Dictionary<Living, Living> twins) => value switch
    {
        Living living => twins.GetValueOrDefault(living, living),
        IOwned owned => owned.Copy(),
        Array { Rank: 1 } array => TwinArray(array, twins),
        IList { IsFixedSize: false } list when IsCollection(list) => TwinList(list, twins),
        IDictionary dictionary when IsCollection(dictionary) => TwinDictionary(dictionary, twins),
        IEnumerable others when IsCollection(others) => TwinOthers(others, twins),
        _ => value,
    };

    /// <summary>
    /// Nested types such as Dictionary.KeyCollection have the same namespace but can't be rebuilt
    /// from their items, so they stay shared.
    /// </summary>
    private static bool IsCollection(object value)
        => value.GetType() is { IsNested: false, Namespace: "System.Collections.Generic" };

    private static Array TwinArray(Array array, Dictionary<Living, Living> twins)
    {
        var copy = (Array)array.Clone();
        // Clone is enough for an int[]. Other elements pass through Twin one by one, so a
        // Component[] ends up holding twins.
        if (!array.GetType().GetElementType()!.IsPrimitive)
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(Twin(copy.GetValue(i), twins), i);
        return copy;
    }

    private static IList TwinList(IList list, Dictionary<Living, Living> twins)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (var item in list) copy.Add(Twin(item, twins));
        return copy;
    }

    private static IDictionary TwinDictionary(IDictionary dictionary, Dictionary<Living, Living> twins)
    {
        var copy = (IDictionary)Activator.CreateInstance(dictionary.GetType())!;
        // Keys are mapped too: a dictionary keyed by components of the tree must find those of the
        // copy.
        foreach (DictionaryEntry entry in dictionary) copy.Add(Twin(entry.Key, twins)!, Twin(entry.Value, twins));
        return copy;
    }

    /// <summary>Sets and queues: all of them can be made from their items.</summary>
    private static object TwinOthers(IEnumerable others, Dictionary<Living, Living> twins)
    {
        var type = others.GetType();
        var items = new List<object?>();
        foreach (var item in others) items.Add(Twin(item, twins));
        // A stack gives its last item first, and takes it last.
        if (type.GetGenericTypeDefinition() == typeof(Stack<>)) items.Reverse();

        // The constructor wants an IEnumerable of the item type, which a list of objects isn't.
        // Declared as Array, typed also counts as one argument; an object[] would be spread over
        // the constructor's parameters.
        var typed = Array.CreateInstance(type.GetGenericArguments()[0], items.Count);
        for (var i = 0; i < items.Count; i++) typed.SetValue(items[i], i);
        return Activator.CreateInstance(type, typed)!;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<FieldInfo>();
        // GetFields leaves out private fields of base classes, so each level is asked for its own.
        // Stopping at Component and Transform keeps the twin's own owner and life flags from being
        // overwritten.
        for (var level = type; level is not null && level != typeof(Component) && level != typeof(Transform);)
        {
            fields.AddRange(level.GetFields(own).Where(IsCopied));
            level = level.BaseType;
        }
        return [.. fields];
    }

    // Listeners, running sequences and movements belong to the original.
    private static bool IsCopied(FieldInfo field)
        => !typeof(Delegate).IsAssignableFrom(field.FieldType)
        && !typeof(IOperation).IsAssignableFrom(field.FieldType)
        && field.GetCustomAttribute<NotCopiedAttribute>() is null;
}
