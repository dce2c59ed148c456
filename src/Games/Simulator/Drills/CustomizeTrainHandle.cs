/*
 * Reads the list of places anew at each Begin and adds one ball per entry. A hit gives no points
 * at once: it only schedules GenerateShotTarget, which asks GetPosition for a place that no
 * current target occupies. Score and precision are worked out from the hit and miss counts when
 * the run's results are calculated.
 */
using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// Green balls at the places that the player wrote into a file. Each one that is hit comes back a moment later.
/// </summary>
public sealed class CustomizeTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : TargetDrill(callBack, info, difficultyType)
{
    private const double IntervalSeconds = 0.5;
    private const int PointsOfHit = 2;

    private static readonly SphereKind green = new() { Colour = "#0F0" };

    private IReadOnlyList<Vector3> configPositions = [];

    public override void CalculateTrainResult()
    {
        // The base results come first, so the two values set below are the last ones written. With
        // 30 hits and 10 misses they are 60 points and a precision of 30 / 40 = 0.75.
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.Score, PointsOfHit * TotalHitNum);
        SetResultMetricsDataValue(MetricsType.Precision, Ratio(TotalHitNum, TotalHitNum + MissHitNum));
    }

    protected override void Begin()
    {
        configPositions = CustomPlaces.Read();
        if (configPositions.Count == 0)
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey("train_custom_no-places", CustomPlaces.Help));
        for (var i = 0; i < configPositions.Count; i++) GenerateShotTarget();
    }

    protected override void Hit(BaseShotTarget target) => After(IntervalSeconds, GenerateShotTarget);

    // Nothing is told before the end.
    protected override void UpdatePrecision() { }

    private void GenerateShotTarget() => AddSphere(GetPosition(), green);

    /// <summary>The first place without a ball.</summary>
    private Vector3 GetPosition()
    {
        // Searches in the order of the file, so when two balls are missing, the first to return
        // takes the earlier place, whichever was hit first.
        foreach (var place in configPositions)
            if (!CurrentTargetsIsPos(place))
                return place;
        return default;
    }

    private bool CurrentTargetsIsPos(Vector3 place)
    {
        // Compares squared distances, so the tolerance of 1e-10 means about 0.01 mm, enough to
        // absorb float rounding.
        foreach (var target in curTargets)
            if (Vector3.DistanceSquared(target.Transform.Position, place) < 1e-10f)
                return true;
        return false;
    }
}
