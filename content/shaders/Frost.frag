#version 330
#include "include/canvas-fragment.glsl"
uniform float _Amount = 0.0;        // up to 0.5

float hash(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

// The nearest of many scattered points: its cells look like ice.
vec2 crystal(vec2 p)
{
    vec2 cell = floor(p), best = vec2(9.0);
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec2 at = cell + vec2(x, y);
            vec2 to = at + vec2(hash(at), hash(at + 7.7)) - p;
            if (dot(to, to) < dot(best, best)) best = to;
        }
    return best;
}

// Ice grows inwards from the edges of the picture and bends what is seen through it.
void main()
{
    vec2 size = vec2(textureSize(uPicture, 0)), p = vUv * vec2(size.x / size.y, 1.0);
    vec2 large = crystal(p * 7.0), small = crystal(p * 23.0);
    vec2 fromEdge = min(vUv, 1.0 - vUv);
    float depth = min(fromEdge.x, fromEdge.y) * 2.0 + (length(large) - 0.4) * 0.25 + (length(small) - 0.4) * 0.10;
    float ice = smoothstep(_Amount * 1.5, _Amount * 0.6 - 0.02, depth) * step(0.001, _Amount);
    vec3 behind = texture(uPicture, vUv + (large * 0.02 + small * 0.008) * ice).rgb;
    vec3 frozen = mix(behind, vec3(0.80, 0.92, 1.0), 0.45 + 0.35 * length(small));
    oColor = vec4(mix(behind, frozen, ice), 1.0);
}
