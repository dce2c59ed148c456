#version 330
in vec2 vUv;
in vec4 vColor;
flat in int vShape;
flat in float vGround;
out vec4 oColor;

float feather(vec2 q)
{
    float inside = 1.0 - smoothstep(0.75, 1.0, length(vec2(q.x * (2.5 + q.y), q.y)));
    return inside * (0.7 + 0.3 * step(0.05, abs(q.x)));     // the quill
}

// In the order of the engine's shapes: puff, feather, ribbon, plain, ring, drop.
void main()
{
    float a = 1.0, r = length(vUv);
    if (vShape == 0) a = smoothstep(1.0, 0.1, r) * smoothstep(vGround, vGround + 0.6, vUv.y);
    else if (vShape == 1) a = feather(vUv);
    else if (vShape == 2) a = 1.0 - smoothstep(0.3, 1.0, abs(vUv.x));
    else if (vShape == 4) a = smoothstep(0.80, 0.88, r) * smoothstep(1.0, 0.92, r);
    else if (vShape == 5) a = smoothstep(1.0, 0.85, r);
    float light = vShape == 5 ? 0.6 * smoothstep(0.35, 0.15, length(vUv - vec2(-0.3, 0.35))) : 0.0;
    oColor = vec4(vColor.rgb + light, vColor.a * a);
}
