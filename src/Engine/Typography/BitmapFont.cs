using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Typography;

/// <summary>A font that is drawn on a picture, with a table of its characters. Its letters have one size.</summary>
public sealed class BitmapFont(Texture picture)
{
    private readonly Dictionary<int, FontCharacter> table = [];
    private IReadOnlyList<FontCharacter> characters = [];

    public Texture Picture { get; } = picture;

    /// <summary>A new table shows at once in all texts.</summary>
    public IReadOnlyList<FontCharacter> Characters
    {
        get => characters;
        set
        {
            characters = value;
            table.Clear();
            foreach (var character in value) table[character.Index] = character;
            Stage.Current.Fonts.Renew();
        }
    }

    /// <summary>All zero: it has no such character.</summary>
    internal FontCharacter Find(int codepoint) => table.GetValueOrDefault(codepoint);
}
