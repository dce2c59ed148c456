using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>The four bones that pull on a vertex; the shares add up to 255.</summary>
public readonly record struct SkinWeight(Tint Bones, Tint Shares)
{
    public static SkinWeight Only(int bone) => new(new Tint((byte)bone, 0, 0, 0), new Tint(255, 0, 0, 0));
}
