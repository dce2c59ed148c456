#version 330
#include "include/solid-vertex.glsl"
#include "include/light.glsl"
#include "include/solid-light.glsl"
uniform float _Joy = 0.0;               // 0: they watch, 1: they jump with raised arms

// One mesh holds all people. Sway is each one's own number, 0 the stand; u is how far calm arms hang down.
void main()
{
    vec3 p = (uModel * vec4(aPosition, 1.0)).xyz;
    float who = aSurface.r * 255.0;
    if (who > 0.5)
    {
        float mood = clamp(_Joy * 1.6 - 0.6 * fract(who * 0.37), 0.0, 1.0);     // some are slower to believe it
        float beat = uTime * (6.5 + 2.5 * fract(who * 0.61)) + who;
        p.y += mood * 0.34 * abs(sin(beat)) - aUv.x * (1.0 - mood);
        p.x += 0.025 * sin(uTime * 1.1 + who * 1.7);
    }
    show(p, normalize(mat3(uModel) * aNormal));
}
