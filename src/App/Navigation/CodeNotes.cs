using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>
/// A server in a game has no mail: a code that somebody needs to sign in stands on this screen until it has served.
/// </summary>
public sealed class CodeNotes : Component
{
    private const int SortOrder = 990; // just below the short messages
    private const int MostNotes = 3;

    private static readonly OnDemand<CodeNotes> Made = new(isPersistent: true);

    private readonly List<(string Contact, string Text)> notes = [];

    private readonly Column list = new()
    {
        Spacing = 10, Align = Alignment.UpperCenter, Place = Place.At(Alignment.UpperCenter, new Edges(0, 0, 0, 28)),
    };

    public static CodeNotes ins => Made.Value;

    /// <param name="contact">the phone number or e-mail address that the code is for</param>
    /// <param name="visitor">the address of the machine where a friend waits for it; null: it is this one</param>
    /// <param name="seconds">for which it stays, unless it serves before</param>
    public void Show(string contact, string code, string? visitor, float seconds)
    {
        var note = (contact, visitor is null
            ? TextAutoLanguage2.GetTextByKey("code_own", contact, code)
            : TextAutoLanguage2.GetTextByKey("code_friend", contact, code, visitor));
        notes.RemoveAll(old => old.Contact == contact);
        if (notes.Count == MostNotes) notes.RemoveAt(0);
        notes.Add(note);
        Draw();
        Stage.Tweens.After(seconds, () =>
        {
            if (notes.Remove(note)) Draw();
        }).Unscaled().On(GameObject);
    }

    /// <summary>Whether its code can be read here now.</summary>
    public bool Has(string contact) => notes.Exists(note => note.Contact == contact);

    public void Take(string contact)
    {
        if (notes.RemoveAll(note => note.Contact == contact) > 0) Draw();
    }

    protected override void OnCreated()
    {
        var sheet = Sheets.Make("Sheet", new Area { Children = [list] }, Theme.Day, SortOrder);
        sheet.Add(new CanvasGroup { TakesHits = false });
        sheet.Transform.SetParent(Transform);
    }

    private void Draw() => list.Fill(notes, static note => new Toast { Name = "Note", Text = note.Text, Icon = Icons.Key });
}
