/*
 * Makes HTML pages from a template, drawings and sentences in the game's content, in a folder for
 * each language. The constructor reads what the pages share and fills in language and style. Write
 * then makes all pages anew and returns the path of the one asked for, which Tutorials.Open hands
 * to the browser. Picture and steps are filled in for each subject, title and links last, in Save.
 */
using System.Net;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Storage;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Settings;

/// <summary>
/// Writes the tutorials as pages for a browser, in the player's language: one for each subject and one that lists them. Each is
/// whole in one file, so that it opens without any server.
/// </summary>
internal sealed class TutorialBook
{
    /// <summary>
    /// Also the file name of the list, all.html, so no subject may have this name.
    /// </summary>
    private const string All = "all";
    /// <summary>
    /// WriteList cuts the card out by these marks, so the template must hold both, the opening tag
    /// without attributes.
    /// </summary>
    private const string CardStart = "<section>", CardEnd = "</section>";

    private readonly Dictionary<string, Subject> subjects;
    private readonly Dictionary<string, string[]> sentences;
    private readonly string content, folder, page;

    public TutorialBook(Installation installation)
    {
        // This short name picks the file of sentences and the folder of the pages, and goes into
        // the template.
        var language = TextAutoLanguage2.GetLanguage() switch
        {
            LanguageEnum.Chinese => "zh",
            LanguageEnum.Japan => "ja",
            _ => "en",
        };
        content = installation.ContentFolder;
        folder = Path.Combine(installation.PagesFolder, language);
        subjects = Read<Dictionary<string, Subject>>("tutorials/subjects.json");
        sentences = Read<Dictionary<string, string[]>>($"tutorials/{language}.json");
        page = Text("tutorials/page.html").Replace("{{language}}", language).Replace("{{style}}", Text("tutorials/style.css"));
    }

    /// <returns>the file of the page with this title, or of the list</returns>
    public string Write(int title)
    {
        Directory.CreateDirectory(folder);
        // All pages are written, not just the one asked for, because they link to each other.
        var names = subjects.Keys.ToArray();
        // Of three subjects the first links to the second and the second to the third; the last
        // gets null and links only to the list.
        for (var i = 0; i < names.Length; i++) WriteSubject(names[i], i + 1 < names.Length ? names[i + 1] : null);
        WriteList();
        return FileOf(Array.Find(names, name => subjects[name].titles.Contains(title)) ?? All);
    }

    private void WriteSubject(string name, string? next)
    {
        // Each subject needs sentences under the same name in the file of the language, or this
        // throws. They are plain text, so a < must be encoded.
        var steps = sentences[name].Select(static step => $"<li>{WebUtility.HtmlEncode(step)}</li>");
        Save(name, page.Replace("{{picture}}", Drawing(name)).Replace("{{steps}}", string.Join('\n', steps)),
            (next is null ? "" : Link(next, " rel=\"next\"")) + Link(All));
    }

    /// <summary>The same page without its card.</summary>
    private void WriteList()
    {
        var start = page.IndexOf(CardStart, StringComparison.Ordinal);
        // The end lies behind the closing tag, which has 10 characters: with start 100 and the tag
        // at 400 it is 410, and 310 characters go.
        var end = page.IndexOf(CardEnd, StringComparison.Ordinal) + CardEnd.Length;
        Save(All, page.Remove(start, end - start).Replace("<nav>", "<nav class=\"all\">"),
            string.Concat(subjects.Keys.Select(name => Link(name, drawing: Drawing(name)))));
    }

    private void Save(string name, string text, string links)
        => File.WriteAllText(FileOf(name), text.Replace("{{title}}", TitleOf(name)).Replace("{{links}}", links));

    private string FileOf(string name) => Path.Combine(folder, name + ".html");

    /// <summary>
    /// The first title names a subject, so each needs at least one. The list is no subject and
    /// takes 14.
    /// </summary>
    private string TitleOf(string name)
        => WebUtility.HtmlEncode(Words.Of($"course_title_{(name == All ? 14 : subjects[name].titles[0])}"));

    /// <summary>
    /// The address is relative, as all pages of a language lie in one folder. The drawing goes in
    /// as markup, unencoded.
    /// </summary>
    private string Link(string name, string more = "", string drawing = "")
        => $"<a href=\"{name}.html\"{more}>{drawing}{TitleOf(name)}</a>\n";

    /// <summary>Many drawings share a page, and their colours must not share a name.</summary>
    private string Drawing(string name) => Text($"art/{subjects[name].picture}.svg")
        .Replace("id=\"", $"id=\"{name}-").Replace("url(#", $"url(#{name}-");

    private string Text(string path) => File.ReadAllText(Path.Combine(content, path));

    /// <summary>
    /// An IOException, because Tutorials.Open catches that kind and shows the player a tip.
    /// </summary>
    private T Read<T>(string path) where T : class
        => Json.Read<T>(Text(path)) ?? throw new IOException($"'{path}' is damaged.");

    private sealed class Subject
    {
        public int[] titles = [];
        public string picture = "";
    }
}
