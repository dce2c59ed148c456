using Fletchwise.App.Catalogues;

namespace Fletchwise.Menus.Shop;

/// <summary>What the player takes along into his games.</summary>
internal sealed class InUseCard : PropCard
{
    public InUseCard(PropInfo prop, PropConfig config, Action<PropCard> takenOut) : base(config) => Button.Clicked = () =>
    {
        if (!PropMgr.ins.useProp(prop)) takenOut(this);
    };

    public override void Refresh() => Button.Key = "shop_take-out";
}
