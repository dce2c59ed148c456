/*
 * Draws rates round a middle as a web of rings, a filled shape, and a dot and a label for each
 * value. RefeshRadarGraph makes the labels and dots anew and hands the corner distances to the two
 * graphics. The labels and dots get their places later, in OnAfterFrame, which acts only when the
 * radius differs from the one kept in _radius. Labels, dots and _datas share one index, so they
 * must stay equally long and in the same order.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>
/// Numbers round a middle: the farther out, the better. The first is above, the others follow against the clock.
/// </summary>
public sealed class UIRadar : Element
{
    /// <summary>
    /// Counts the middle as well: 4 gives three rings, at 1/3, 2/3 and 1.
    /// </summary>
    private const int _rulingCount = 4;
    private const float _lineWidth = 2, _radarLineWidth = 5, _tweenTime = 1, _descSpace = 14;
    private const float LabelWidth = 140, LabelHeight = 58, DotUnits = 16, OnAxis = 0.1f;

    private static readonly Edges roomForLabels = new(LabelWidth + _descSpace + 8, LabelHeight + _descSpace + 12);

    private readonly RectTransform chart = RectTransform.Filling(roomForLabels);
    private readonly UIRadarGraphic web = new() { IsHitTarget = false };
    private readonly UIRadarGraphic _radarGraphic = new() { IsHitTarget = false };
    private readonly RectTransform _descContent = RectTransform.Filling(), _pointContent = RectTransform.Filling();
    private readonly List<RectTransform> labels = [], dots = [];
    private IReadOnlyList<GraphData> _datas = [];
    private float _radius;

    /// <summary>
    /// With no data this is a whole turn instead of a division by zero; five values lie 72 degrees
    /// apart.
    /// </summary>
    private float _perRadian => MathF.Tau / Math.Max(_datas.Count, 1);

    public void RefeshRadarGraph(IReadOnlyList<GraphData> datas)
    {
        // Has to come before the labels are made: Label reads _perRadian, which depends on the new
        // count.
        _datas = datas;
        Clear(labels);
        Clear(dots);
        foreach (var data in datas)
        {
            labels.Add(Label(data));
            dots.Add(Dot());
        }

        web.Init([.. Enumerable.Range(1, _rulingCount - 1).Select(ring => Ring(datas.Count, (float)ring / (_rulingCount - 1)))],
            _lineWidth, Theme.Night.Line);
        _radarGraphic.Init([[.. datas.Select(static data => data.Rate)]], _radarLineWidth, Theme.Gold);
        // Only the shape of the values grows from nothing; the dots and labels stand at their full
        // distance at once.
        _radarGraphic.Transform.LocalScale = default;
        _radarGraphic.Transform.ScaleTo(1, _tweenTime).Eased(Ease.OutQuad).Unscaled();
        // Forgets the last radius, so that the next OnAfterFrame places the new parts even if the
        // chart has kept its size.
        _radius = 0;
    }

    protected override void Compose(Surround surround)
    {
        Add("Chart", chart, web);
        Hang(chart, "Values", RectTransform.Filling(), _radarGraphic);
        Hang(chart, "Points", _pointContent);
        Hang(chart, "Descriptions", _descContent);
    }

    // Once the chart has found its size, and again when that changes.
    protected override void OnAfterFrame()
    {
        var radius = MathF.Min(chart.Width, chart.Height) / 2;
        if (radius == _radius) return;
        _radius = radius;
        for (var i = 0; i < _datas.Count; i++)
        {
            var way = UIRadarGraphic.Way(_perRadian * i);
            dots[i].AnchoredPosition = way * (radius * _datas[i].Rate);
            var aside = new Vector2(SideOf(way.X * radius), SideOf(way.Y * radius));
            // The pivot is the side of the label that faces the middle, so the text grows
            // outwards. Straight to the right, aside is (1, 0) and the pivot (0, 0.5); straight
            // above, they are (0, 1) and (0.5, 0).
            labels[i].Pivot = (Vector2.One - aside) / 2;
            labels[i].AnchoredPosition = way * radius + aside * _descSpace;
        }
    }

    /// <summary>
    /// The cosine of a quarter turn comes out as a tiny number, not as zero. Without the tolerance,
    /// the label above would be pushed to one side.
    /// </summary>
    private static float SideOf(float distance) => MathF.Abs(distance) < OnAxis ? 0 : MathF.Sign(distance);

    private static float[] Ring(int count, float share)
    {
        var ring = new float[count];
        Array.Fill(ring, share);
        return ring;
    }

    private static void Clear(List<RectTransform> parts)
    {
        foreach (var part in parts) part.GameObject.Destroy();
        parts.Clear();
    }

    private RectTransform Label(in GraphData data)
    {
        var place = RectTransform.Standing(Alignment.MiddleCenter, LabelWidth, LabelHeight);
        Hang(_descContent, "Description", place);
        // labels.Count is the index of the label being made, as it joins the list only afterwards.
        // The radius isn't known yet, but only the sign matters, so the label's width serves as
        // the distance.
        var side = SideOf(UIRadarGraphic.Way(_perRadian * labels.Count).X * LabelWidth) switch
        {
            < 0 => Alignment.MiddleRight,
            > 0 => Alignment.MiddleLeft,
            _ => Alignment.MiddleCenter,
        };
        new Column
        {
            Spacing = 0,
            Children =
            [
                new Caption { Text = data.Desc, Tone = Tone.Soft, Align = side, Wraps = false },
                new Strong { Text = data.Words, Align = side, Wraps = false },
            ],
        }.Raise(place, Surround with { Flow = null });
        return place;
    }

    private RectTransform Dot()
    {
        var place = RectTransform.Standing(Alignment.MiddleCenter, DotUnits, DotUnits);
        Hang(_pointContent, "Point", place, new Plate
        {
            Color = Theme.Gold, Frame = Theme.Night.Card, FrameWidth = 3, Radius = DotUnits / 2, IsHitTarget = false,
        });
        return place;
    }
}
