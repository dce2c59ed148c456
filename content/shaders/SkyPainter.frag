#version 330
#include "include/tone.glsl"
uniform vec3 uDiscDirection, uZenith, uHorizon, uGlow, uCloudLight, uCloudShade;
uniform vec4 uSkyShape;     // cloud cover, stars, size and light of the disc
uniform float uExposure;
in vec2 vUv;
out vec4 oColor;

float hash(vec2 p)
{
    p = fract(p * vec2(0.3183, 0.3678) + 0.1) * 17.0;
    return fract(p.x * p.y * (p.x + p.y));
}

float noise(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}

vec3 stars(vec2 place, float height)
{
    vec2 cell = floor(place * 130.0), offset = fract(place * 130.0) - 0.5;
    float star = max(hash(cell + 3.7) - 0.985, 0.0) * 66.0;
    return vec3(uSkyShape.y * star * (1.0 - smoothstep(0.0, 0.35, length(offset))) * smoothstep(0.03, 0.3, height));
}

// Heaps of round puffs on a flat foot, all around the horizon: how thick they are, and how much light falls on them.
vec2 clouds(float yaw, float pitch, float sunSide)
{
    vec2 fluff = vec2(noise(vec2(yaw, pitch) * 24.0), noise(vec2(pitch, yaw) * 24.0 + 9.0)) - 0.5;
    fluff = fluff * 0.032 + (vec2(noise(vec2(yaw, pitch) * 75.0), noise(vec2(pitch, yaw) * 75.0 + 5.0)) - 0.5) * 0.012;
    float thickest = 0.0, light = 0.0, weights = 0.00001;
    for (int i = 0; i < 13; i++)
    {
        vec2 seed = vec2(float(i) * 3.1 + 0.7, 4.3);
        float size = mix(0.09, 0.20, hash(seed)) * uSkyShape.x * 2.0;
        vec2 place = vec2((float(i) + 0.8 * hash(seed + 1.0)) * 0.4833 - 3.1416, mix(0.13, 0.40, hash(seed + 2.0)));
        vec2 from = vec2((fract((yaw - place.x) / 6.28318 + 0.5) - 0.5) * 6.28318 * cos(place.y), pitch - place.y) + fluff;
        float height = from.y / size;
        if (from.y < 0.0) from.y *= 2.6;
        int puffs = max(abs(from.x) * 0.57, abs(from.y) * 0.95) < size ? 9 : 0;    // a loop that ends early saves more than an if
        for (int k = 0; k < puffs; k++)
        {
            float along = (float(k) - 4.0) / 4.0, full = 1.0 - along * along;
            float radius = size * (0.18 + 0.30 * full) * (0.75 + 0.5 * hash(seed + float(k) * 1.7));
            vec2 d = from - vec2(along * size * 1.5, size * 0.45 * full * hash(seed + float(k) * 2.3));
            float thick = max(radius * radius - dot(d, d), 0.0), weight = thick * thick;
            thickest = max(thickest, thick);
            weights += weight;
            light += weight * (0.30 + 0.45 * height + (0.40 * d.y + 0.30 * d.x * sunSide) / radius);
        }
    }
    return vec2(thickest, light / weights);
}

// The sky is painted once into a panorama that every picture only reads.
void main()
{
    float yaw = (vUv.x - 0.5) * 6.28318, pitch = vUv.y * vUv.y * 1.5708;
    vec3 d = vec3(sin(yaw) * cos(pitch), sin(pitch), cos(yaw) * cos(pitch));
    float sunwards = max(dot(d, uDiscDirection), 0.0);

    vec3 c = mix(uHorizon, uZenith, pow(clamp(d.y, 0.0, 1.0), 0.55));
    c += uGlow * (0.16 * pow(sunwards, 6.0) + 0.45 * pow(sunwards, 40.0) + 1.1 * pow(sunwards, 500.0));
    c += stars(vec2(yaw * cos(pitch), pitch), d.y);
    c += uGlow * uSkyShape.w * (1.0 - smoothstep(uSkyShape.z * 0.75, uSkyShape.z, acos(min(sunwards, 1.0))));

    vec2 cloud = clouds(yaw, pitch, sign(uDiscDirection.x));
    vec3 cloudColor = mix(uCloudShade, uCloudLight, smoothstep(-0.15, 0.65, cloud.y)) + uGlow * pow(sunwards, 12.0) * 0.3;
    c = mix(c, mix(cloudColor, uHorizon, exp(-d.y * 9.0) * 0.7), smoothstep(0.0, 0.0012, cloud.x) * 0.94);
    oColor = vec4(tone(c * uExposure), 1.0);
}
