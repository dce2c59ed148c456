/*
 * Holds a picture, a name and a description in one card, and changes only their content when
 * ShopView passes another prop to Show.
 */
using Fletchwise.App.Catalogues;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Shop;

/// <summary>Says what the prop in the middle is good for.</summary>
internal sealed class PropNote : Section
{
    private const float PictureUnits = 64;

    private readonly Picture picture = new() { Name = "Image", IsWhole = true, Width = PictureUnits, Height = PictureUnits };
    private readonly Strong name = new() { Name = "Text", Wraps = false };
    private readonly Body detail = new() { Name = "Detail", Share = 1 };

    public void Show(PropConfig config)
    {
        // The name and the detail each begin with a text key, and what follows are its arguments.
        // An empty one has no key and would throw here.
        picture.Path = PropCard.LookOf(config).Picture;
        (name.Arguments, name.Key) = ([.. config.name.Skip(1)], config.name[0]);
        (detail.Arguments, detail.Key) = ([.. config.detail.Skip(1)], config.detail[0]);
    }

    protected override Element Build()
        => new Card { Padding = new(20, 12), Children = [new Row { Children = [picture, name, detail] }] };
}
