using System.Text;

namespace Fletchwise.Engine.Controls;

/// <summary>A text that is being written. What lies between the caret and its anchor is selected.</summary>
public readonly record struct Draft(string Text, int Caret, int Anchor)
{
    public Draft(string text) : this(text, text.Length, text.Length) { }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public string Selected => Text[SelectionStart..SelectionEnd];

    public Draft WithAllSelected => this with { Anchor = 0, Caret = Text.Length };

    /// <param name="selects">whether the anchor stays, so that what lies between is selected</param>
    public Draft To(int caret, bool selects)
    {
        caret = Math.Clamp(caret, 0, Text.Length);
        // Never between the two halves of a rare letter.
        if (caret > 0 && caret < Text.Length && char.IsLowSurrogate(Text[caret])) caret += caret > Caret ? 1 : -1;
        return this with { Caret = caret, Anchor = selects ? Anchor : caret };
    }

    /// <summary>One letter on; from a selection, to its end on that side.</summary>
    public Draft Step(int direction, bool selects, bool isByWord)
    {
        if (!selects && Caret != Anchor) return To(direction < 0 ? SelectionStart : SelectionEnd, selects: false);
        return To(isByWord ? NextWord(direction) : Caret + direction, selects);
    }

    /// <summary>Writes in place of the selection what of a text the field takes.</summary>
    /// <param name="limit">0: without end</param>
    public Draft Write(string written, InputKind kind, int limit)
    {
        var rest = Text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        var taken = new StringBuilder();
        foreach (var letter in written)
        {
            if (limit > 0 && rest.Length + taken.Length >= limit) break;
            if (kind.Takes(letter, SelectionStart + taken.Length) && letter is not ('\r' or '\n')) taken.Append(letter);
        }

        // A limit must not leave half a letter.
        if (taken.Length > 0 && char.IsHighSurrogate(taken[^1])) taken.Length--;
        return At(rest.Insert(SelectionStart, taken.ToString()), SelectionStart + taken.Length);
    }

    /// <summary>Takes away the selection; without one, the letter on that side.</summary>
    public Draft Erase(int direction, bool isByWord = false)
    {
        var selection = Caret == Anchor ? Step(direction, selects: true, isByWord) : this;
        var (start, end) = (selection.SelectionStart, selection.SelectionEnd);
        return At(Text.Remove(start, end - start), start);
    }

    private static Draft At(string text, int caret) => new(text, caret, caret);

    private int NextWord(int direction)
    {
        var at = Caret;
        if (direction < 0)
        {
            while (at > 0 && !char.IsLetterOrDigit(Text[at - 1])) at--;
            while (at > 0 && char.IsLetterOrDigit(Text[at - 1])) at--;
        }
        else
        {
            while (at < Text.Length && char.IsLetterOrDigit(Text[at])) at++;
            while (at < Text.Length && !char.IsLetterOrDigit(Text[at])) at++;
        }

        return at;
    }
}
