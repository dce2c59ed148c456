using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Look;

/// <summary>
/// All colours of the game by what they are for. Menus are light as a day at the range; games are dark, so that the scene shines.
/// </summary>
public sealed record Theme
{
    /// <summary>The middle of the target, and so the one main action, the aim, and what was won. Nothing else is gold.</summary>
    public static readonly Color Gold = "#FFC42E", GoldPressed = "#EBAF14", OnGold = "#10282B";

    /// <summary>Under what cannot be undone, with white words.</summary>
    public static readonly Color Danger = "#BE2D3C", DangerPressed = "#9C2230";

    /// <summary>What is switched on or done, with white signs.</summary>
    public static readonly Color On = "#1C7C4D";

    /// <summary>Over a running game.</summary>
    public static readonly Color Glass = "#0C2023D1";

    /// <summary>Over everything that has to wait for a dialog.</summary>
    public static readonly Color Scrim = "#0C20239E";

    public static readonly Theme Day = new()
    {
        IsNight = false,
        Ink = "#10282B", InkSoft = "#466063", InkFaint = "#5C7375",
        Page = "#E3EDE6", Paper = "#F4F6F0", Card = "#FFFFFF", Sunken = "#E9EFE8", Groove = "#C3D2C9", Pressed = "#E6EBE4",
        Off = "#D3DED7", Line = "#CBD7CF", Rim = "#788D8B",
        Chosen = "#10282B", OnChosen = "#FFFFFF",
        GoldText = "#855600", Blue = "#1B6FB5", Orange = "#BF4517", Green = "#1C7C4D", Red = "#BE2D3C",
        GoldSoft = "#FFF0C7", BlueSoft = "#DCECF8", OrangeSoft = "#FCE5D8", GreenSoft = "#DBF0E2", RedSoft = "#FBE1E1",
        GoldOnSoft = "#6E4700", BlueOnSoft = "#12568F", OrangeOnSoft = "#8E3310", GreenOnSoft = "#14603B", RedOnSoft = "#9C2230",
        Shadow = "#10282B24", HighShadow = "#10282B3D",
    };

    public static readonly Theme Night = new()
    {
        IsNight = true,
        Ink = "#FFFFFF", InkSoft = "#B9CDCB", InkFaint = "#8FA9A8",
        Page = "#0C2023", Paper = "#0C2023", Card = "#17363A", Sunken = "#23494E", Groove = "#3C6469", Pressed = "#2F555A",
        Off = "#1D3E42", Line = "#3C6469", Rim = "#8FA9A8",
        Chosen = "#FFFFFF", OnChosen = "#10282B",
        GoldText = "#FFC42E", Blue = "#6FC0F2", Orange = "#FF9D66", Green = "#62D69A", Red = "#FF8A8C",
        GoldSoft = "#4A3B12", BlueSoft = "#163F5C", OrangeSoft = "#51301F", GreenSoft = "#17472F", RedSoft = "#512A30",
        GoldOnSoft = "#FFD976", BlueOnSoft = "#A9DAF8", OrangeOnSoft = "#FFC4A3", GreenOnSoft = "#9BE8C0", RedOnSoft = "#FFB9BA",
        Shadow = Color.Clear, HighShadow = Color.Clear,
    };

    public required bool IsNight { get; init; }

    public required Color Ink { get; init; }
    public required Color InkSoft { get; init; }
    public required Color InkFaint { get; init; }

    public required Color Page { get; init; }
    public required Color Paper { get; init; }
    public required Color Card { get; init; }
    public required Color Sunken { get; init; }

    /// <summary>What a bar or a knob runs in.</summary>
    public required Color Groove { get; init; }
    public required Color Pressed { get; init; }
    public required Color Off { get; init; }
    public required Color Line { get; init; }

    /// <summary>Of what is not ticked or switched on.</summary>
    public required Color Rim { get; init; }

    /// <summary>The one of several that is chosen, as a tab.</summary>
    public required Color Chosen { get; init; }
    public required Color OnChosen { get; init; }

    public required Color GoldText { get; init; }
    public required Color Blue { get; init; }
    public required Color Orange { get; init; }
    public required Color Green { get; init; }
    public required Color Red { get; init; }

    public required Color GoldSoft { get; init; }
    public required Color BlueSoft { get; init; }
    public required Color OrangeSoft { get; init; }
    public required Color GreenSoft { get; init; }
    public required Color RedSoft { get; init; }

    public required Color GoldOnSoft { get; init; }
    public required Color BlueOnSoft { get; init; }
    public required Color OrangeOnSoft { get; init; }
    public required Color GreenOnSoft { get; init; }
    public required Color RedOnSoft { get; init; }

    public required Color Shadow { get; init; }
    public required Color HighShadow { get; init; }

    internal Color Of(Tone tone) => tone switch
    {
        Tone.Soft => InkSoft,
        Tone.Faint => InkFaint,
        Tone.Gold => GoldText,
        Tone.Blue => Blue,
        Tone.Orange => Orange,
        Tone.Green => Green,
        Tone.Red => Red,
        _ => Ink,
    };

    internal (Color Fill, Color Ink) SoftOf(Tone tone) => tone switch
    {
        Tone.Gold => (GoldSoft, GoldOnSoft),
        Tone.Blue => (BlueSoft, BlueOnSoft),
        Tone.Orange => (OrangeSoft, OrangeOnSoft),
        Tone.Green => (GreenSoft, GreenOnSoft),
        Tone.Red => (RedSoft, RedOnSoft),
        _ => (Sunken, InkSoft),
    };
}
