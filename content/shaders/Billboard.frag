#version 330
in vec2 vUv;
in vec4 vColor;
flat in int vShape;
flat in float vGround;
flat in float vTurn;
out vec4 oColor;

float feather(vec2 q)
{
    float inside = 1.0 - smoothstep(0.75, 1.0, length(vec2(q.x * (2.5 + q.y), q.y)));
    return inside * (0.7 + 0.3 * step(0.05, abs(q.x)));     // the quill
}

// Balls that grow out of one another, in the light of an afternoon.
vec4 billow(vec2 q)
{
    vec4 nearest = vec4(0.0, 0.0, 1.0, 0.0);                // which way it faces, and how thick the cloud is there
    for (int i = 0; i < 7; i++)
    {
        float turn = vTurn + float(i) * 1.05;
        float size = i == 0 ? 0.62 : 0.34 + 0.07 * sin(turn * 3.0);
        vec2 way = i == 0 ? q : q - vec2(cos(turn), sin(turn)) * 0.5;
        float high = size * size - dot(way, way);
        if (high > nearest.w * nearest.w) nearest = vec4(way / size, sqrt(high) / size, sqrt(high));
    }
    float sun = smoothstep(-0.35, 0.95, dot(nearest.xyz, vec3(-0.42, 0.74, 0.52)));
    float a = smoothstep(0.0, 0.2, nearest.w - 0.2 * (1.0 - vColor.a));
    return vec4(vColor.rgb * (0.62 + 0.56 * sun), vColor.a * a);
}

// In the order of the engine's shapes: puff, feather, ribbon, plain, ring, drop, billow.
void main()
{
    float a = 1.0, r = length(vUv), ground = smoothstep(vGround, vGround + 0.6, vUv.y);
    if (vShape == 6)
    {
        oColor = billow(vUv) * vec4(1.0, 1.0, 1.0, ground);
        return;
    }
    if (vShape == 0) a = (1.0 - smoothstep(0.1, 1.0, r)) * ground;
    else if (vShape == 1) a = feather(vUv);
    else if (vShape == 2) a = 1.0 - smoothstep(0.3, 1.0, abs(vUv.x));
    else if (vShape == 4) a = smoothstep(0.80, 0.88, r) * (1.0 - smoothstep(0.92, 1.0, r));
    else if (vShape == 5) a = 1.0 - smoothstep(0.85, 1.0, r);
    float light = vShape == 5 ? 0.6 * (1.0 - smoothstep(0.15, 0.35, length(vUv - vec2(-0.3, 0.35)))) : 0.0;
    oColor = vec4(vColor.rgb + light, vColor.a * a);
}
