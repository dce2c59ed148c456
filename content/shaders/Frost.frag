#version 330
#include "include/canvas-fragment.glsl"
uniform float _Amount = 0.0;        // up to 0.5

float hash(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

// 1 where something is, down to 0 where it is out of reach.
float near(float reach, float far) { return 1.0 - smoothstep(0.0, reach, far); }

// The nearest of many scattered points, and how far the edge to the next one is: plates of ice with seams between them.
vec3 plate(vec2 p)
{
    vec2 cell = floor(p), best = vec2(9.0);
    float nearest = 9.0, next = 9.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
        {
            vec2 at = cell + vec2(x, y), to = at + vec2(hash(at), hash(at + 7.7)) - p;
            float far = abs(to.x) + abs(to.y) * 0.8 + max(abs(to.x), abs(to.y));    // straight edges, as crystals have
            if (far < nearest) { next = nearest; nearest = far; best = to; }
            else next = min(next, far);
        }
    return vec3(best, next - nearest);
}

// Ice grows inwards from the edges of the picture and breaks what is seen through it.
void main()
{
    vec3 clear = texture(uPicture, vUv).rgb;
    vec2 fromEdge = min(vUv, 1.0 - vUv);
    float edge = min(fromEdge.x, fromEdge.y) * 2.0;
    oColor = vec4(clear, 1.0);
    if (edge > _Amount * 1.2 + 0.15 || _Amount <= 0.001) return;

    vec2 size = vec2(textureSize(uPicture, 0)), p = vUv * vec2(size.x / size.y, 1.0);
    vec3 large = plate(p * 6.0), small = plate(p * 19.0 + large.xy * 3.0);
    float depth = edge - large.z * 0.10 + small.z * 0.04;
    float ice = 1.0 - smoothstep(_Amount * 0.5 - 0.02, _Amount * 1.2, depth);
    // Each plate bends the light its own way and has its own white; along the seams it gathers.
    vec3 behind = texture(uPicture, vUv + (large.xy * 0.03 + small.xy * 0.012) * ice).rgb;
    float seams = near(0.10, large.z) * 0.7 + near(0.16, small.z) * 0.35;
    float white = 0.28 + 0.30 * fract(large.x * 0.9 + large.y * 1.3) + 0.18 * small.z + 0.3 * near(0.30, edge);
    vec3 frozen = mix(behind, vec3(0.74, 0.90, 1.0), clamp(white, 0.0, 0.85)) + seams * vec3(0.30, 0.32, 0.34);
    oColor = vec4(mix(clear, frozen, ice), 1.0);
}
