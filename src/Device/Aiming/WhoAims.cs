namespace Fletchwise.Device.Aiming;

/// <summary>
/// Who aims: the one place that knows. All that depends on mouse, keys, controllers and lights goes by these answers.
/// </summary>
/// <param name="IsMouseInHand">the mouse leads the first player's aim, also in place of a light that nobody sees</param>
/// <param name="IsByLight">he points at a place of the screen; else the turn of his controller tells</param>
/// <param name="IsSecondByLight">the same for the second player's own</param>
/// <param name="IsMouseSeen">the system's pointer also beside buttons: it doesn't lie on what is aimed at</param>
/// <param name="Lights">those that the camera has to tell apart, also when the second player's link is lost</param>
public readonly record struct WhoAims(
    Hand Hand, bool IsMouseInHand, bool IsByLight, bool IsSecondByLight, bool IsPointerAwake, bool IsMouseSeen,
    bool NeedsCamera, Lights Lights, AimHint Hint)
{
    public static WhoAims Now => AimWatch.ins is { } watch ? Of(watch.Facts) : default;

    public static WhoAims Of(in AimFacts facts)
    {
        var hand = HandOf(facts);
        var isByLight = facts.IsForGuns || facts.Model is { ThrowsLight: true, IsGun: false };
        // Whoever points past the screen with a gun means its edge, and not the place where his mouse lies.
        var isMouseInHand = hand == Hand.Own
            ? isByLight && facts.MouseSeconds > facts.LightSeconds
            : facts.MouseSeconds > facts.ScriptSeconds;
        // Who goes by the arrow keys moves neither: an aimed pointer would lie over what he reads, and mark another button.
        var isAiming = hand == Hand.Mouse ? facts.ScriptSeconds > facts.MouseSeconds : !isMouseInHand;

        // While the first player aims by motion, the camera rests: nor does it see the second one's light.
        var isSecondByLight = facts.HasSecondLight && (isByLight || !facts.IsLinked);
        // While he holds nothing that throws a light, all that the camera sees are lamps.
        var lights = isByLight && (hand == Hand.Own || facts.IsMouseLinked) ? Lights.First : Lights.None;
        var hasController = facts.IsLinked || hand == Hand.Mouse && facts.HasSpare;
        return new(
            hand, isMouseInHand, isByLight, isSecondByLight,
            IsPointerAwake: (facts.IsKitLinked ?? hasController) && (facts.PointerWish ?? isAiming),
            IsMouseSeen: !hasController || hand == Hand.Own && !isMouseInHand,
            NeedsCamera: hand == Hand.Own && facts.Model is { ThrowsLight: true },
            facts.IsForTwo && isSecondByLight ? lights | Lights.Second : lights,
            hasController ? HintFor(facts, hand, isByLight, isMouseInHand) : AimHint.NoController);
    }

    private static Hand HandOf(in AimFacts facts)
    {
        // While his own is looked for, the player waits until he takes the mouse. His game waits for as long as nobody does.
        var isLeftToMouse = facts.IsMouseTaken || facts is { HasSpare: true, IsInGame: false, Link: OwnLink.None };
        if (facts.IsMouseLinked && (facts.IsLinked || isLeftToMouse)) return Hand.Mouse;
        if (facts.Link == OwnLink.Known) return Hand.Own;
        // Before it has told its address, it may be somebody else's.
        if (facts.IsLinked && !(facts.HasSpare && isLeftToMouse)) return Hand.Own;
        if (!isLeftToMouse) return Hand.Nobody;
        return facts.HasSpare ? Hand.Mouse : Hand.Finger;
    }

    /// <summary>What whoever has a controller reads at home: the first thing that is still missing.</summary>
    private static AimHint HintFor(in AimFacts facts, Hand hand, bool isByLight, bool isMouseInHand)
    {
        if (hand == Hand.Mouse) return AimHint.Mouse;
        if (facts.IsForGuns && facts.Model is { IsGun: false }) return AimHint.ChooseArchery;
        if (!facts.IsForGuns && facts.Model is { IsGun: true }) return AimHint.ChooseShooting;
        // Until a light was seen, nothing else can.
        if (isMouseInHand || isByLight && facts.LightSeconds == 0) return AimHint.MouseAims;
        if (isByLight) return AimHint.Aim;
        if (!facts.IsCalibrated) return AimHint.Calibrate;
        return facts.LacksCentre ? AimHint.Centre : AimHint.Aim;
    }
}
