using Fletchwise.Engine.Animation;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a pheasant is doing. All but <see cref="standing"/> show in its motions.</summary>
public sealed class YejiState(Parameters? motions = null)
{
    private readonly Parameters motions = motions ?? new Parameters();

    public bool standing;

    /// <summary>It sits on a bough.</summary>
    public bool flyStaying { get => Is("flyStaying"); set => Set("flyStaying", value); }

    public bool dead { get => Is("dead"); set => Set("dead", value); }

    public bool down { get => Is("down"); set => Set("down", value); }

    /// <summary>Its feet are on the ground.</summary>
    public bool landing { get => Is("landing"); set => Set("landing", value); }

    public bool up { get => Is("up"); set => Set("up", value); }

    public bool flying { get => Is("flying"); set => Set("flying", value); }

    private bool Is(string name) => motions.Flag(name);

    private void Set(string name, bool value) => motions.Set(name, value);
}
