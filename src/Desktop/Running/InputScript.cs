/*
 * Turns lines of text into timed input events and plays them into a stage and a virtual
 * controller. Parse drops blank lines and those that start with '#', and Read checks the others
 * against the Events table, so that a wrong word fails at the start and not in the middle of a
 * run. The constructor queues the events by time, and each call of Play takes from the front
 * whatever has become due and runs its action from the same table.
 */
using System.Globalization;
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Desktop.Running;

/// <summary>
/// What a player does, written down: one event a line, with the seconds since the first frame before it. It goes the same way
/// as mouse, keys and controller. Places count in pixels from the upper left corner, as in a picture of the window.
/// </summary>
internal sealed class InputScript
{
    /// <summary>
    /// Words is how many words must follow the event's name. "move" turns the height round, as the
    /// stage counts from below: on a screen 720 high, "move 640 100" goes to (640, 620). "aim"
    /// passes its numbers on as they are. For "button", any word but "long" is a short press.
    /// </summary>
    private static readonly Dictionary<string, (int Words, Action<Hands, string[]> Do)> Events = new()
    {
        ["move"] = (2, static (hands, words) =>
            hands.Stage.Input.Move(new Vector2(Number(words[0]), hands.Stage.Screen.Height - Number(words[1])))),
        ["press"] = (0, static (hands, _) => hands.Stage.Input.Press()),
        ["release"] = (0, static (hands, _) => hands.Stage.Input.Release()),
        ["key"] = (1, static (hands, words) =>
        {
            // Both happen within one event, so a script can't hold a key down over several frames.
            hands.Stage.Input.Press(KeyOf(words[0]));
            hands.Stage.Input.Release(KeyOf(words[0]));
        }),
        ["type"] = (1, static (hands, words) => hands.Stage.Input.Type(words[0])),
        ["aim"] = (2, static (hands, words) => hands.Controller.AimAt(Number(words[0]), Number(words[1]))),
        ["shoot"] = (0, static (hands, _) => hands.Controller.Shoot()),
        ["button"] = (1, static (hands, words) => _ = words[0] == "long" ? hands.Controller.HoldKey() : hands.Controller.PressKey()),
    };

    private readonly Queue<(float Seconds, string Event, string[] Words)> waiting;

    /// <summary>
    /// OrderBy keeps the order of equal times, so a "press" written before a "release" at the same
    /// second also comes first.
    /// </summary>
    private InputScript(IEnumerable<(float Seconds, string Event, string[] Words)> events)
        => waiting = new(events.OrderBy(each => each.Seconds));

    private readonly record struct Hands(Stage Stage, VirtualController Controller);

    /// <exception cref="FormatException">says which line is wrong</exception>
    public static InputScript Parse(IEnumerable<string> lines) => new(lines
        .Select((line, index) => (Words: line.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number: index + 1))
        .Where(line => line.Words.Length > 0 && line.Words[0][0] != '#')
        .Select(line => Read(line.Words, line.Number))
        .ToList());

    /// <summary>Does what is due.</summary>
    public void Play(Stage stage, VirtualController controller)
    {
        // Several events can fall into one frame: at 1.25 seconds those of 1.0 and 1.2 both run,
        // and one of 1.3 waits.
        while (waiting.TryPeek(out var next) && next.Seconds <= stage.Clock.RealSeconds)
        {
            waiting.Dequeue();
            Events[next.Event].Do(new Hands(stage, controller), next.Words);
        }
    }

    /// <summary>
    /// The line number was given before blank lines and comments were dropped, so it matches the
    /// text as written.
    /// </summary>
    private static (float, string, string[]) Read(string[] words, int line)
    {
        try
        {
            if (words.Length < 2) throw new FormatException("It needs a time and an event");
            if (!Events.TryGetValue(words[1], out var known))
                throw new FormatException($"There is no event '{words[1]}', but {string.Join(", ", Events.Keys)}");
            var rest = words[2..];
            if (rest.Length != known.Words) throw new FormatException($"'{words[1]}' takes {known.Words} words");
            // The results are thrown away here: these calls only make a bad key or number fail
            // now, as Play converts the words again.
            if (words[1] == "key") KeyOf(rest[0]);
            if (words[1] is "move" or "aim") _ = (Number(rest[0]), Number(rest[1]));
            return (Number(words[0]), words[1], rest);
        }
        catch (Exception wrong) when (wrong is FormatException or ArgumentException)
        {
            throw new FormatException($"Line {line} of the input script: {wrong.Message}. Write it like: 1.2 move 640 360");
        }
    }

    /// <summary>
    /// The invariant culture reads "1.2" alike whatever the system's language.
    /// </summary>
    private static float Number(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new FormatException($"'{word}' is no number");

    private static Key KeyOf(string word) => Enum.TryParse<Key>(word, ignoreCase: true, out var key)
        ? key
        : throw new FormatException($"There is no key '{word}'");
}
