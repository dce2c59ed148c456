using System.Numerics;

namespace Fletchwise.Server.Pages;

/// <summary>Draws a number as if by hand: easy to read for people, less so for programs.</summary>
internal static class Captcha
{
    private const int Width = 160;
    private const int Height = 60;
    private const float PenPixels = 3.4f;
    private const float HairPixels = 1.2f;
    private const float UnitPixels = 4.6f;
    private const float LetterSpacing = 35;
    private const byte Ink = 40;
    private const byte Paper = 244;

    // Where the pen goes, on a grid of 4 by 8. It rounds all corners but those that it stops at.
    private static readonly string[] ways =
    [
        "2,0 4,0 4,4 4,8 2,8 0,8 0,4 0,0 2,0",
        "0.6,1.8 2.4,0 2.4,0 2.4,8",
        "0,2 0,0 4,0 4,3.4 0,8 0,8 4.2,8",
        "0.2,0.8 1,0 4,0 4,4 1.6,3.9 1.6,3.9 4.4,3.9 4.2,8 0.6,8 0,7",
        "3,8 3,0 3,0 0,5.6 0,5.6 4.2,5.6",
        "3.8,0 0.7,0 0.7,0 0.3,3.6 0.3,3.6 4.4,2.6 4.4,8 0.8,8.2 0,7",
        "3.4,0 0.6,1.6 0,5 0,8 2,8 4,8 4,3.6 2,3.6 0.4,3.6 0.1,5.4",
        "0,0 4,0 4,0 1.4,8",
        "2,3.8 0.2,3.8 0.2,0 3.8,0 3.8,3.8 2,3.8 0,3.8 0,8 4,8 4,3.8 2,3.8",
        "0.6,8 3.4,6.4 4,3 4,0 2,0 0,0 0,4.4 2,4.4 3.6,4.4 3.9,2.6",
    ];

    public static Page Draw(int number)
    {
        var hand = new Random(number); // one number always has one picture
        var greys = new byte[Width * Height];
        Array.Fill(greys, Paper);
        var digits = $"{number}";
        for (var i = 0; i < digits.Length; i++)
        {
            var middle = new Vector2(Width / 2f + (i - (digits.Length - 1) / 2f) * LetterSpacing, Height / 2f + Sway(hand, 4));
            var lean = Matrix3x2.CreateRotation(Sway(hand, 0.25f)) * Matrix3x2.CreateScale(UnitPixels * (1 + Sway(hand, 0.12f)));
            var way = Round(Read(ways[digits[i] - '0']))
                .ConvertAll(point => middle + Vector2.Transform(point - new Vector2(2, 4), lean));
            for (var step = 1; step < way.Count; step++) Draw(greys, way[step - 1], way[step], PenPixels);
        }

        for (var hair = 0; hair < 3; hair++)
            Draw(greys, new(0, hand.Next(Height)), new(Width - 1, hand.Next(Height)), HairPixels);
        return new("image/png", Png.Write(Width, Height, greys));
    }

    private static void Draw(byte[] greys, Vector2 from, Vector2 to, float pixels)
    {
        var (least, most) = (Vector2.Min(from, to) - new Vector2(pixels), Vector2.Max(from, to) + new Vector2(pixels));
        for (var y = Math.Max(0, (int)least.Y); y <= Math.Min(Height - 1, (int)most.Y); y++)
        {
            for (var x = Math.Max(0, (int)least.X); x <= Math.Min(Width - 1, (int)most.X); x++)
            {
                var cover = Math.Clamp((pixels + 1) / 2 - Distance(new(x, y), from, to), 0, 1);
                ref var grey = ref greys[y * Width + x];
                grey = Math.Min(grey, (byte)(Paper + (Ink - Paper) * cover));
            }
        }
    }

    private static float Sway(Random hand, float most) => (hand.NextSingle() * 2 - 1) * most;

    private static List<Vector2> Read(string way) => [.. way.Split(' ').Select(static point =>
    {
        var split = point.IndexOf(',');
        return new Vector2(float.Parse(point.AsSpan(0, split)), float.Parse(point.AsSpan(split + 1)));
    })];

    /// <summary>Cuts off each corner, twice.</summary>
    private static List<Vector2> Round(List<Vector2> way)
    {
        for (var time = 0; time < 2; time++)
        {
            var rounder = new List<Vector2> { way[0] };
            for (var i = 1; i < way.Count; i++)
            {
                rounder.Add(Vector2.Lerp(way[i - 1], way[i], 0.25f));
                rounder.Add(Vector2.Lerp(way[i - 1], way[i], 0.75f));
            }

            rounder.Add(way[^1]);
            way = rounder;
        }

        return way;
    }

    private static float Distance(Vector2 point, Vector2 from, Vector2 to)
    {
        var line = to - from;
        var share = line == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + line * share);
    }
}
