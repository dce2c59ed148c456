#version 330
#include "include/tone.glsl"
#include "include/sunlit.glsl"
uniform sampler2D uGrainMap;
uniform vec4 uAir;
uniform float uTime;
centroid in vec3 vSun, vSky, vShadow;
in vec3 vSea;
out vec4 oColor;

// Two swells run through each other towards the eye. Where both are high, the water turns white.
void main()
{
    vec2 at = vSea.xy * vec2(0.006, 0.019);
    float swell = texture(uGrainMap, at + vec2(0.0, uTime * 0.016)).r
        + texture(uGrainMap, at * 1.7 + vec2(uTime * 0.009, uTime * 0.021)).r - 1.0;
    vec3 c = vSun * sunlit(vShadow, uAir.w) + vSky;
    c *= 1.0 + swell * 0.5 * vSea.z;
    c += smoothstep(0.16, 0.24, swell) * 0.45 * vSea.z;
    oColor = vec4(tone(c), 1.0);
}
