/*
 * Checks the decision WhoAims.Of makes from a set of AimFacts: whose hand aims, whether by light,
 * what is switched on, and which hint is shown at home. A few base situations are built once, and
 * the rows of Cases change one or two facts of them. Say turns the result into a line of text,
 * which must equal the text in the row. No stage or clock takes part, so a row depends on nothing
 * but its own facts.
 */
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Models;

namespace Fletchwise.Device.Tests;

public sealed class WhoAimsTests
{
    /// <summary>
    /// Static fields are initialised from top to bottom, so the models must stand above the facts
    /// that use them. Further down, visitor would be built with a null Model, which is how these
    /// facts say that no model is known.
    /// </summary>
    private static readonly ControllerModel
        bow = ModelOf(AimDeviceType.TAVRO), lit = ModelOf(AimDeviceType.TAVROPRO), gun = ModelOf(AimDeviceType.PistolK7);

    /// <summary>He has moved the mouse, and a radio finds nothing of his own yet.</summary>
    private static readonly AimFacts visitor = new()
    {
        HasSpare = true, Model = bow, IsCalibrated = true, IsMouseTaken = true, PointerWish = null, MouseSeconds = 5,
    };

    /// <summary>
    /// Each starts from one declared before it, so their order matters, and a change to visitor
    /// reaches them all. MouseSeconds = 5 is inherited throughout; the rows rely on it when they
    /// set LightSeconds to 4 or 6. Link = Known also clears IsMouseTaken, since a player with his
    /// own controller has not chosen the mouse.
    /// </summary>
    private static readonly AimFacts
        shooter = visitor with { Model = gun, IsForGuns = true },
        withBow = visitor with { Link = OwnLink.Known, IsMouseTaken = false },
        withLit = withBow with { Model = lit, LightSeconds = 9 },
        withGun = shooter with { Link = OwnLink.Known, IsMouseTaken = false, LightSeconds = 9 },
        lostAtWall = withBow with { Link = OwnLink.Sought, Model = null, IsForTwo = true, HasSecondLight = true };

    /// <summary>
    /// Seconds are moments: the larger is the later, and 0 means it has not happened. For a linked
    /// gun the mouse leads only if it moved after the light was last seen: mouse 5 against light 4
    /// gives MouseAims, against light 6 gives Aim, and 9 against 9 stays with the gun. In the same
    /// way a script at 6 beats a mouse at 5. Rows without a base start from empty facts, so
    /// whatever they don't name has its default value.
    /// </summary>
    public static TheoryData<string, AimFacts, string> Cases => new()
    {
        { "the mouse plays until there is anything else", visitor, "Mouse leads; Mouse" },
        { "he goes by keys: no pointer lies over the buttons", visitor with { MouseSeconds = 0 }, "Mouse; Mouse" },
        { "the aimed pointer can be woken all the same", visitor with { PointerWish = true }, "Mouse leads, pointer; Mouse" },
        { "a script has moved the mouse's controller", visitor with { ScriptSeconds = 6 }, "Mouse, pointer; Mouse" },
        { "without any mouse or link a finger draws", new() { IsMouseTaken = true }, "Finger, arrow; NoController" },

        { "restart with a gun: it is looked for", shooter with { Link = OwnLink.Sought }, "Mouse leads by light; Mouse" },
        { "it may be a neighbour's", shooter with { Link = OwnLink.Connected }, "Mouse leads by light; Mouse" },
        { "it is his: the camera goes on", withGun with { LightSeconds = 0 }, "Own leads by light, camera First; MouseAims" },
        { "nobody has moved anything, and there may be no camera", withGun with { MouseSeconds = 0, LightSeconds = 0 },
            "Own by light, pointer arrow camera First; MouseAims" },
        { "its light is seen", withGun, "Own by light, pointer arrow camera First; Aim" },
        { "an infrared bow is no other", withLit, "Own by light, pointer arrow camera First; Aim" },
        { "a plain bow needs no camera", withBow, "Own, pointer arrow; Aim" },
        { "as it was unpacked", withBow with { IsCalibrated = false, LacksCentre = true }, "Own, pointer arrow; Calibrate" },
        { "it was turned every way, and may point past the screen", withBow with { LacksCentre = true },
            "Own, pointer arrow; Centre" },

        { "the mouse is touched while a light is seen", withGun with { MouseSeconds = 9 },
            "Own by light, pointer arrow camera First; Aim" },
        { "the gun points past the edge", withGun with { LightSeconds = 6 }, "Own by light, pointer arrow camera First; Aim" },
        { "somebody takes the mouse for it", withGun with { LightSeconds = 4 }, "Own leads by light, camera First; MouseAims" },
        { "the mouse is touched while a bow aims", withBow with { MouseSeconds = 9 }, "Own, pointer arrow; Aim" },
        { "the gun is off, and a lamp is seen", shooter, "Mouse leads by light; Mouse" },

        { "a bow is lost", withBow with { Link = OwnLink.Sought, Model = null }, "Nobody leads, arrow; NoController" },
        { "whoever goes on takes the mouse", visitor with { Link = OwnLink.Sought }, "Mouse leads; Mouse" },
        { "it is back, and nobody has", withBow with { Link = OwnLink.Connected }, "Own, pointer arrow; Aim" },
        { "it is not found", visitor with { IsMouseTaken = false }, "Mouse leads; Mouse" },
        { "in a game he takes the mouse first", visitor with { IsMouseTaken = false, IsInGame = true },
            "Nobody leads, arrow; NoController" },

        { "a plain bow on the tab for guns", withBow with { IsForGuns = true }, "Own leads by light, First; ChooseArchery" },
        { "a gun on the tab for bows", withGun with { IsForGuns = false }, "Own, pointer arrow camera; ChooseShooting" },

        { "at the wall, one light and keys", withLit with { IsForTwo = true }, "Own by light, pointer arrow camera First; Aim" },
        { "two lights, also when the second link is lost", withLit with { IsForTwo = true, HasSecondLight = true },
            "Own by light, pointer arrow camera Both; Aim" },
        { "a second light beside a plain bow", withBow with { IsForTwo = true, HasSecondLight = true }, "Own, pointer arrow; Aim" },
        { "the first of two is lost", lostAtWall, "Nobody leads, arrow Second; NoController" },
        { "he takes the mouse", lostAtWall with { IsMouseTaken = true }, "Mouse leads, Second; Mouse" },

        { "without a radio the mouse moves what is linked", withGun with { HasSpare = false, IsMouseLinked = true },
            "Mouse leads by light, First; Mouse" },
        { "before that is linked, there is nothing to point with", new() { IsMouseLinked = true, IsMouseTaken = true, PointerWish = null },
            "Mouse, arrow; NoController" },
        { "what a player asks of the pointer counts first", withBow with { PointerWish = false }, "Own, arrow; Aim" },
        { "a kit of its own has the controller", new() { PointerWish = null, IsMouseTaken = true, IsKitLinked = true },
            "Finger, pointer arrow; NoController" },
    };

    /// <summary>
    /// The situation stands in both strings, so a failing row names itself in the message without
    /// changing the comparison.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void EachSituationHasOneAnswer(string situation, AimFacts facts, string answer)
        => Assert.Equal($"{situation}: {answer}", $"{situation}: {Say(WhoAims.Of(facts))}");

    /// <summary>Who aims and how, what is on, and the word at home.</summary>
    private static string Say(WhoAims now)
    {
        // Each part brings its own leading space, so parts that are off leave no gap. Lights are
        // named apart from the camera because one can occur without the other: a plain bow on the
        // tab for guns gives "First" without "camera", and a gun on the tab for bows gives
        // "camera" without lights.
        var on = (now.IsPointerAwake ? " pointer" : "") + (now.IsMouseSeen ? " arrow" : "") + (now.NeedsCamera ? " camera" : "")
            + (now.Lights == Lights.None ? "" : $" {now.Lights}");
        // The comma appears only if something is on. A lit gun reads "Own by light, pointer arrow
        // camera First; Aim"; with nothing on it is just "Mouse leads; Mouse". Wording and order
        // must match the rows letter for letter.
        return $"{now.Hand}{(now.IsMouseInHand ? " leads" : "")}{(now.IsByLight ? " by light" : "")}"
            + $"{(on == "" ? "" : ",")}{on}; {now.Hint}";
    }

    /// <summary>
    /// The lookup can return null, and the mark only silences the warning. A type without a model
    /// would pass for "no model known" in the facts, so use only types that have one.
    /// </summary>
    private static ControllerModel ModelOf(AimDeviceType type) => ControllerModel.Of(type)!;
}
