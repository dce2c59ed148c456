#version 330
#include "include/tone.glsl"
uniform vec3 uDiscDirection, uZenith, uHorizon, uGlow, uCloudLight, uCloudShade;
uniform vec4 uSkyShape;     // cloud cover, stars, size and light of the disc
uniform float uExposure;
in vec2 vUv;
out vec4 oColor;

float hash(vec3 p)
{
    p = fract(p * 0.3183 + 0.1) * 17.0;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}

float noise(vec3 p)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(mix(hash(i), hash(i + vec3(1, 0, 0)), f.x), mix(hash(i + vec3(0, 1, 0)), hash(i + vec3(1, 1, 0)), f.x), f.y),
               mix(mix(hash(i + vec3(0, 0, 1)), hash(i + vec3(1, 0, 1)), f.x), mix(hash(i + vec3(0, 1, 1)), hash(i + vec3(1, 1, 1)), f.x), f.y), f.z);
}

float layers(vec3 p)
{
    float sum = 0.0, strength = 0.5;
    for (int i = 0; i < 6; i++)
    {
        sum += strength * noise(p);
        p = p * 2.03 + 7.1;
        strength *= 0.5;
    }
    return sum;
}

vec3 stars(vec2 place, float height)
{
    vec2 cell = floor(place * 130.0), offset = fract(place * 130.0) - 0.5;
    float star = max(hash(vec3(cell, 3.0)) - 0.985, 0.0) * 66.0;
    return vec3(uSkyShape.y * star * smoothstep(0.35, 0.0, length(offset)) * smoothstep(0.03, 0.3, height));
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
    c += uGlow * uSkyShape.w * smoothstep(uSkyShape.z, uSkyShape.z * 0.75, acos(min(sunwards, 1.0)));

    vec3 p = d / (d.y + 0.16) * vec3(1.25, 0.0, 1.25) + vec3(2.7, 0.0, 1.3);
    float bare = 1.0 - uSkyShape.x;
    float cover = smoothstep(bare, bare + 0.16, layers(p)) * smoothstep(0.015, 0.14, d.y);
    float thick = clamp((layers(p + uDiscDirection * 0.22) - bare) * 3.0, 0.0, 1.0);
    vec3 cloud = mix(uCloudLight, uCloudShade, thick) + uGlow * pow(sunwards, 12.0) * 0.3;
    c = mix(c, mix(cloud, uHorizon, exp(-d.y * 9.0) * 0.7), cover * 0.92);
    oColor = vec4(tone(c * uExposure), 1.0);
}
