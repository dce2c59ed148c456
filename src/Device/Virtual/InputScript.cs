/*
 * Parse turns each line into a time and a delegate, and Play, called again and again with the
 * clock running, takes those that are due from the front of a queue. Words, numbers and keys are
 * checked while parsing, so a wrong line stops the script before its first event. The delegates
 * act on the stage's input or on the virtual controller only when they are played.
 */
using System.Globalization;
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Virtual;

/// <summary>
/// What a player does, written down: one event a line, with the seconds since the first frame before it. It goes the same way
/// as mouse, keys and controller. Places count in pixels from the upper left corner, as in a picture of the window.
/// </summary>
public sealed class InputScript
{
    /// <summary>
    /// Earliest first: Play looks only at the head and stops at the first event that is not due.
    /// </summary>
    private readonly Queue<(double Seconds, Act Act)> waiting;

    /// <summary>
    /// OrderBy is stable, so lines with the same time keep their written order: a press at 1.2
    /// followed by a release at 1.2 stays a click.
    /// </summary>
    private InputScript(IEnumerable<(double Seconds, Act Act)> events)
        => waiting = new(events.OrderBy(static each => each.Seconds));

    /// <summary>
    /// Gets both targets, as an event uses the one or the other.
    /// </summary>
    private delegate void Act(Stage stage, VirtualController controller);

    /// <exception cref="FormatException">says which line is wrong</exception>
    public static InputScript Parse(IEnumerable<string> lines) => new(lines
        .Select(static (line, index) => (Words: line.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number: index + 1))
        .Where(static line => line.Words.Length > 0 && line.Words[0][0] != '#')
        .Select(static line => Read(line.Words, line.Number))
        .ToList());

    /// <summary>Does what is due.</summary>
    public void Play(Stage stage, VirtualController controller)
    {
        while (waiting.TryPeek(out var next) && next.Seconds <= stage.Clock.RealSeconds) waiting.Dequeue().Act(stage, controller);
    }

    /// <summary>
    /// Parse has dropped blank lines, so words[0] exists. A line with only a time leaves no words
    /// for ActOf, which then refuses it.
    /// </summary>
    private static (double, Act) Read(string[] words, int line)
    {
        // Both halves are inside the try, so a bad time and a bad event get the line number alike.
        try { return (Number<double>(words[0]), ActOf(words[1..])); }
        catch (FormatException wrong)
        {
            throw new FormatException($"Line {line} of the input script: {wrong.Message}. Write it like: 1.2 move 640 360");
        }
    }

    /// <summary>
    /// A pattern fits only with the exact count of words, in lower case; one word too many ends in
    /// the exception. As lines are split at spaces, a type event carries a single word.
    /// </summary>
    private static Act ActOf(string[] words) => words switch
    {
        ["move", var x, var y] => Move(Number<float>(x), Number<float>(y)),
        ["press"] => static (stage, _) => stage.Input.Press(),
        ["release"] => static (stage, _) => stage.Input.Release(),
        ["key", var key] => Tap(KeyOf(key)),
        ["type", var text] => (stage, _) => stage.Input.Type(text),
        ["aim", var yaw, var pitch] => Aim(Number<float>(yaw), Number<float>(pitch)),
        ["shoot"] => static (_, controller) => controller.Shoot(),
        ["button", "short"] => static (_, controller) => controller.PressKey(),
        ["button", "long"] => static (_, controller) => controller.HoldKey(),
        ["magazine", "in"] => static (_, controller) => controller.InsertMagazine(),
        ["magazine", "out"] => static (_, controller) => controller.RemoveMagazine(),
        ["chamber", "loaded"] => static (_, controller) => controller.LoadChamber(),
        ["chamber", "empty"] => static (_, controller) => controller.EmptyChamber(),
        ["link", "pull"] => static (_, controller) => controller.PullLink(),
        ["link", "restore"] => static (_, controller) => controller.RestoreLink(),
        ["camera", "pull"] => Pull(true),
        ["camera", "restore"] => Pull(false),
        _ => throw new FormatException($"There is no event '{string.Join(' ', words)}', --help lists them"),
    };

    /// <summary>
    /// The input counts y from the bottom, the script from the top: in a window 720 high, y 100
    /// becomes 620. The height is read when the event is played, so a resized window counts.
    /// </summary>
    private static Act Move(float x, float y) => (stage, _) => stage.Input.Move(new Vector2(x, stage.Screen.Height - y));

    private static Act Aim(float yawDegrees, float pitchDegrees) => (_, controller) => controller.AimAt(yawDegrees, pitchDegrees);

    /// <summary>The plug of a simulated camera; nobody can pull a real one from here.</summary>
    private static Act Pull(bool isOut) => (_, _) => InfraredCameraHelper.GetInstance().Simulated?.IsPulled = isOut;

    /// <summary>
    /// Down and up within one event, so a script can't hold a key, though it can hold the pointer
    /// with press and release.
    /// </summary>
    private static Act Tap(Key key) => (stage, _) =>
    {
        stage.Input.Press(key);
        stage.Input.Release(key);
    };

    /// <summary>
    /// The invariant culture reads 1.2 alike on every machine, whatever its decimal sign. Times are
    /// read as double, places and angles as float.
    /// </summary>
    private static T Number<T>(string word) where T : struct, INumber<T>
        => T.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{word}' is no number");

    /// <summary>
    /// Upper and lower case are the same here, unlike in the words of an event.
    /// </summary>
    private static Key KeyOf(string word) => Enum.TryParse<Key>(word, ignoreCase: true, out var key)
        ? key
        : throw new FormatException($"There is no key '{word}'");
}
