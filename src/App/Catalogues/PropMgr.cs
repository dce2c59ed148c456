using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Catalogues;

/// <summary>The shop's props and the player's bag.</summary>
public sealed class PropMgr
{
    private const string BagKey = "sv1_baglist,";
    private const int MostScale = 5;

    private static readonly Slot<PropMgr> Made = new(() => new PropMgr());

    private readonly List<PropConfig> catalogue =
    [
        .. Enumerable.Range(1, MostScale).Select(PropConfig.PropScaleAim),
        .. Enumerable.Range(1, MostScale).Select(PropConfig.PropScaleShoot),
    ];

    private List<PropInfo> localBag = [];
    private int? localBagOwner; // null: no bag was loaded yet

    private PropMgr() { }

    public static PropMgr ins => Made.Value;

    private static UserInfo User => LoginMgr.myUserInfo;

    private List<PropInfo> Bag => CommonConfig.SpecialVersion1 ? LocalBag() : User.bagList;

    /// <summary>null: none has this number</summary>
    public PropConfig? GetPropConfig(int id) => catalogue.Find(config => config.id == id);

    public List<PropConfig> ListForShop() => catalogue.FindAll(config => config.inShop);

    public List<PropInfo> ListForBag()
    {
        var bag = Bag;
        foreach (var prop in bag) prop.config = GetPropConfig(prop.id);
        return bag;
    }

    public List<PropInfo> ListForEquipped() => ListForBag().FindAll(prop => prop.inuse);

    /// <summary>One of each is enough.</summary>
    public bool isSoldOut(PropConfig config)
        => IsOneAtATime(config) && Bag.Exists(prop => prop.id == config.id && prop.count >= 1);

    /// <summary>False: the player can't pay it, or has it already.</summary>
    public bool buyProp(PropConfig config)
    {
        if (User.diamond < config.diamond || isSoldOut(config)) return false;
        User.diamond -= config.diamond;
        Bag.Add(new PropInfo { id = config.id });
        User.Save();
        SaveLocalBag();
        return true;
    }

    /// <summary>Takes a prop of the bag into use or out of it, and tells which.</summary>
    public bool useProp(PropInfo info)
    {
        var isWanted = !info.inuse;
        if (isWanted && GetPropConfig(info.id) is { } config && IsOneAtATime(config))
            foreach (var other in ListForEquipped())
                if (other.config?.type == config.type)
                    other.inuse = false;
        info.inuse = isWanted;

        if (CommonConfig.SpecialVersion1) SaveLocalBag();
        else User.Save();
        return isWanted;
    }

    private static bool IsOneAtATime(PropConfig config) => config.type is PropConfig.ScaleAim or PropConfig.ScaleShoot;

    private List<PropInfo> LocalBag()
    {
        if (localBagOwner == User.id) return localBag;
        localBagOwner = User.id;
        return localBag = Stage.Current.Store.Record<List<PropInfo>>(OwnValues.KeyOf(BagKey)) ??
        [
            new() { id = 12, inuse = true }, new() { id = 13 }, new() { id = 14 }, new() { id = 15 },
            new() { id = 22 }, new() { id = 23 }, new() { id = 24 }, new() { id = 25, inuse = true },
        ];
    }

    private void SaveLocalBag()
    {
        if (CommonConfig.SpecialVersion1) Stage.Current.Store.SetRecord(OwnValues.KeyOf(BagKey), LocalBag());
    }
}
