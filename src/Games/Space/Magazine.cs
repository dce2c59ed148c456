namespace HyperspaceGame;

/// <summary>The rounds of the gun, and how many of them were shot.</summary>
/// <param name="BulletCount">that it holds</param>
public sealed class Magazine(int BulletCount)
{
    private int loaded; // less what was taken out again

    public int BulletCount { get; set; } = BulletCount;

    /// <summary>In it now.</summary>
    public int clipsize { get; private set; }

    /// <summary>It is out of the gun.</summary>
    public bool unload { get; private set; } = true;

    public int Shots => loaded - clipsize;

    public void Insert()
    {
        unload = false;
        loaded += BulletCount - clipsize;
        clipsize = BulletCount;
    }

    public void Remove()
    {
        unload = true;
        loaded -= clipsize;
        clipsize = 0;
    }

    /// <returns>false: there is nothing to shoot</returns>
    public bool Fire()
    {
        if (unload || clipsize == 0) return false;
        clipsize--;
        return true;
    }
}
