using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Shop;

/// <summary>A prop, and the one thing that can be done with it on this tab.</summary>
internal abstract class PropCard(PropConfig config) : Section
{
    public PropConfig Config => config;

    protected Button Button { get; } = new() { Name = "Btn" };

    /// <summary>After the bag or the player's diamonds have changed.</summary>
    public abstract void Refresh();

    public static (string Picture, Tone Tone) LookOf(PropConfig config)
        => config.type == PropConfig.ScaleAim ? ("art/prop-scope", Tone.Blue) : ("art/prop-speed", Tone.Orange);

    /// <summary>Between the name and the button.</summary>
    protected virtual Element[] BuildMore() => [];

    protected override Element Build()
    {
        var (picture, tone) = LookOf(config);
        return new Card
        {
            Name = $"Prop{config.id}", Padding = 16, Spacing = 10,
            Children =
            [
                new Showcase { Share = 1, Path = picture, Tone = tone },
                new Heading
                {
                    Key = config.name[0], Arguments = [.. config.name.Skip(1)], Align = Alignment.MiddleCenter, Wraps = false,
                },
                .. BuildMore(), Button,
            ],
        };
    }

    protected override void OnCreated() => Refresh();
}
