/*
 * Gathers text fields and files through its Add overloads, which also let a collection initializer
 * fill it, and builds the request body from them in ToContent. Enumerating it yields the text
 * fields alone.
 */
using System.Collections;
using System.Globalization;
using System.Net.Http.Headers;

namespace Fletchwise.Engine.Network;

/// <summary>Fields to post, in their order; with a file among them the whole form travels in parts.</summary>
public sealed class Form : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> fields = [];
    private readonly List<(string Name, string FileName, string Kind, byte[] Content)> files = [];

    public void Add(string name, string value) => fields.Add(new(name, value));

    /// <summary>
    /// The invariant culture keeps the minus sign the same under any locale, so -5 is sent as "-5".
    /// </summary>
    public void Add(string name, long value) => Add(name, value.ToString(CultureInfo.InvariantCulture));

    /// <param name="kind">as "image/png"</param>
    public void Add(string name, string fileName, string kind, byte[] content) => files.Add((name, fileName, kind, content));

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => fields.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal HttpContent ToContent()
    {
        // URL encoding carries only names and values, so a single file switches to multipart.
        if (files.Count == 0) return new FormUrlEncodedContent(fields);

        var parts = new MultipartFormDataContent();
        // Text fields precede the files, whatever the order of the Add calls.
        foreach (var (name, value) in fields) parts.Add(new StringContent(value), Quoted(name));
        foreach (var (name, fileName, kind, content) in files)
        {
            var file = new ByteArrayContent(content);
            // Takes a bare media type; one with parameters, as "text/plain; charset=utf-8", throws
            // here, not in Add.
            file.Headers.ContentType = new MediaTypeHeaderValue(kind);
            parts.Add(file, Quoted(name), Quoted(fileName));
        }

        return parts;
    }

    // Many servers read only quoted names.
    private static string Quoted(string name) => $"\"{name.Replace("\"", "%22")}\"";
}
