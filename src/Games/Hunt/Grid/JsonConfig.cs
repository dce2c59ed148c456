namespace Fletchwise.Games.Hunt.Grid;

/// <summary>The spots of wolves as they are stored.</summary>
public sealed class JsonConfig
{
    /// <summary>As <see cref="AreaMatrix"/> writes it.</summary>
    public string posMatrix = "";
}
