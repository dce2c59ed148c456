#version 330
#include "include/copy-vertex.glsl"
#include "include/light.glsl"
#include "include/tone.glsl"
uniform sampler2D uShadowMap;
centroid out vec3 vColor;

// Plants are many and small: one shadow test per vertex, and the final colour simply runs across the triangle.
void main()
{
    vec3 p = placed(aPosition, uTime), n = turned(aNormal), color = linear(aColor.rgb * iLook.z);
    vec3 toEye = uEye - p;
    float far = length(toEye);
    vec3 at = inShadowMap(p + n * 0.25);
    float lit = 1.0 - uAir.w * step(textureLod(uShadowMap, at.xy, 0.0).r, min(at.z, 1.0) - 0.0006);
    vec3 sun = uSun * color * sunOn(n, aSurface.a, aColor.a) * lit, sky = color * skyOn(n, aColor.a);
    haze(p, toEye / far, far, sun, sky);
    vColor = tone(sun + sky);
    gl_Position = uViewProjection * vec4(p, 1.0);
}
