using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>How an arrow sticks in an animal.</summary>
/// <param name="Animal">the number that it has on both machines</param>
/// <param name="Part">its place among the animal's parts</param>
/// <param name="Place">of the arrow's middle, seen from that part</param>
public readonly record struct ArrowHold(int Animal, int Part, Vector3 Place, Quaternion Turn)
{
    private const int TextCount = 6;

    /// <returns>how it travels; null: that is no part of the animal</returns>
    public static string[]? Write(IPartedTarget animal, GameObject part, Transform arrow)
    {
        for (var i = 0; i < animal.targetAnimalParts.Count; i++)
            if (animal.targetAnimalParts[i] == part)
                return
                [
                    animal.GetOnlineID().ToString(CultureInfo.InvariantCulture), i.ToString(CultureInfo.InvariantCulture),
                    SyncDataUtil.Vec3ToStr(arrow.LocalPosition), SyncDataUtil.QuatToStr(arrow.LocalRotation),
                    SyncDataUtil.Vec3ToStr(arrow.Position), SyncDataUtil.QuatToStr(arrow.Rotation),
                ];
        return null;
    }

    /// <returns>null: no arrow sticks like that</returns>
    public static ArrowHold? Read(string[] texts)
        => texts.Length == TextCount && Array.IndexOf(texts, null) < 0
            && StrToIndex(texts[0]) is { } animal && StrToIndex(texts[1]) is { } part
            && SyncDataUtil.StrToVec3(texts[2]) is { } place && SyncDataUtil.StrToQuat(texts[3]) is { } turn
            ? new ArrowHold(animal, part, place, turn)
            : null;

    private static int? StrToIndex(string text)
        => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
