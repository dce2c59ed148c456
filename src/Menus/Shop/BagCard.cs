using Fletchwise.App.Catalogues;

namespace Fletchwise.Menus.Shop;

/// <summary>What lies in the player's bag: of each kind he uses one.</summary>
internal sealed class BagCard : PropCard
{
    private readonly PropInfo prop;

    public BagCard(PropInfo prop, PropConfig config, Action changed) : base(config)
    {
        this.prop = prop;
        Button.Clicked = () =>
        {
            PropMgr.ins.useProp(prop);
            changed();
        };
    }

    public override void Refresh() => (Button.Key, Button.IsOff) = (prop.inuse ? "109" : "108", prop.inuse);
}
