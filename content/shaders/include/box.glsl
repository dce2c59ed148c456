// How far a point lies outside (+) or inside (-) of a box around the origin with one round radius for each corner:
// left top, right top, right bottom, left bottom.
float roundedBox(vec2 p, vec2 halfSize, vec4 radii)
{
    vec2 side = p.x < 0.0 ? radii.xw : radii.yz;
    float r = p.y > 0.0 ? side.x : side.y;
    vec2 q = abs(p) - halfSize + r;
    return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - r;
}

// 1 inside, 0 outside, soft over one pixel.
float inside(float distance) { return clamp(0.5 - distance / max(fwidth(distance), 0.0001), 0.0, 1.0); }
