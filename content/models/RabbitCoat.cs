using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The colours of a rabbit's fur. The tougher it is, the darker.</summary>
/// <param name="Back">along the spine and between the ears</param>
/// <param name="Belly">and its feet, cheeks and the rings round its eyes</param>
public sealed record RabbitCoat(Tint Fur, Tint Back, Tint Belly, Tint Ears)
{
    public static RabbitCoat Hazel { get; } = new("#B48552", "#8F6238", "#F5E6C8", "#E9A593");

    public static RabbitCoat Slate { get; } = new("#69727F", "#454D5A", "#F2F1EC", "#D9A7A2");

    public static RabbitCoat Soot { get; } = new("#38322F", "#1F1B1A", "#C2976A", "#B07468");
}
