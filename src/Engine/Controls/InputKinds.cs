namespace Fletchwise.Engine.Controls;

public static class InputKinds
{
    private const string EmailSigns = "!#$%&'*+-/=?^_`{|}~@.";

    /// <summary>Whether a letter may stand at a place of a text.</summary>
    public static bool Takes(this InputKind kind, char letter, int index) => kind switch
    {
        InputKind.WholeNumber => char.IsAsciiDigit(letter) || (letter == '-' && index == 0),
        InputKind.Email => char.IsAsciiLetterOrDigit(letter) || EmailSigns.Contains(letter),
        _ => !char.IsControl(letter) || letter == '\n',
    };
}
