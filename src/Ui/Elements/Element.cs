using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// A piece of a screen. It is written down in the shape of the screen, as nested initialisers, and gets colours, sizes and fonts
/// from where it comes to stand. Later its properties change what is seen.
/// </summary>
public abstract class Element : CanvasPart
{
    private string? name;
    private bool isVisible = true;

    /// <summary>That of its object, so that it is found by path.</summary>
    public new string Name { get => name ?? UsualName; init => name = value; }

    /// <summary>In an <see cref="Area"/>; without one it fills it.</summary>
    public Place Place { get; init; } = Place.Filling();

    /// <summary>null: as its content or its surroundings want it</summary>
    public float? Width { get; init; }

    /// <summary>null: as its content or its surroundings want it</summary>
    public float? Height { get; init; }

    /// <summary>In a row, for names that may be long: what doesn't fit shrinks a little, and then ends in "…".</summary>
    public float MostWidth { get; init; } = float.PositiveInfinity;

    /// <summary>Its part of the room that is left over in a row or a column; 0: it takes none.</summary>
    public float Share { get; init; }

    /// <summary>A hidden element takes no room.</summary>
    public bool IsVisible
    {
        get => isVisible;
        set
        {
            isVisible = value;
            if (Stands) GameObject.IsSwitchedOn = value;
        }
    }

    /// <summary>Whether it is on a screen already.</summary>
    protected bool Stands { get; private set; }

    /// <summary>null: its content has the last word</summary>
    private protected virtual float? FixedWidth => Width;

    protected virtual string UsualName => GetType().Name;

    /// <summary>What it stands in; for what is added later.</summary>
    protected Surround Surround { get; private set; } = new(Theme.Day);

    /// <summary>Puts it on a screen as the last child of a parent.</summary>
    public GameObject Raise(Transform parent, Surround surround) => Stage.Current.Build(() =>
    {
        if (Stands) throw new InvalidOperationException($"The element '{Name}' stands on a screen already: make a new one.");
        Stands = true;
        Surround = surround;

        var place = new GameObject(Name, new RectTransform()) { Layer = Layers.Ui };
        place.Transform.SetParent(parent, keepWorldPose: false);
        place.Add(this);
        if (surround.Flow is { } flow)
            place.Add(new LayoutElement
            {
                MinWidth = FixedWidth ?? -1, PreferredWidth = FixedWidth ?? -1,
                MinHeight = Height ?? -1, PreferredHeight = Height ?? -1,
                MostWidth = MostWidth,
                // Never more than its share, also when something within it would take all the room that there is.
                FlexibleWidth = flow == Axis.Across ? Share : 0, FlexibleHeight = flow == Axis.Upright ? Share : 0,
            });
        else Place.Give((RectTransform)place.Transform, FixedWidth, Height);
        Compose(surround);
        place.IsSwitchedOn = isVisible;
        return place;
    });

    /// <summary>With all that it is made of.</summary>
    public new void Destroy(float afterSeconds = 0) => GameObject.Destroy(afterSeconds);

    /// <summary>Gives its object the components and children that make it up.</summary>
    protected abstract void Compose(Surround surround);

    /// <summary>A part of itself, which it places by hand.</summary>
    protected GameObject Add(string name, RectTransform rect, params Component[] components)
        => Hang(Transform, name, rect, components);

    /// <summary>The same, below another part.</summary>
    protected static GameObject Hang(Transform parent, string name, RectTransform rect, params Component[] components)
    {
        var part = new GameObject(name, rect) { Layer = Layers.Ui, With = components };
        part.Transform.SetParent(parent, keepWorldPose: false);
        return part;
    }
}
