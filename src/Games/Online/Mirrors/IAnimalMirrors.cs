namespace Fletchwise.Games.Online.Mirrors;

/// <summary>The animals of a hunt at two machines, whatever they are.</summary>
internal interface IAnimalMirrors
{
    /// <summary>Those that live here, as the other machine is told of them.</summary>
    object Describe();

    /// <summary>Shows these animals and no others.</summary>
    /// <returns>false: no animals are like that</returns>
    bool Take(string data);

    /// <summary>The next mirror that was hit and not told of yet: who, and where; null: there is none.</summary>
    string? TakeHit();

    /// <summary>The other player has hit one of those that live here.</summary>
    /// <returns>false: nobody hits like that</returns>
    bool Hit(string data);

    /// <summary>Those that no arrow takes away.</summary>
    void ClearDead();
}
