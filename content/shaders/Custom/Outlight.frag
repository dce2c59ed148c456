#version 330
#include "include/canvas-fragment.glsl"
uniform vec4 _LightColor = vec4(1.0, 0.84, 0.12, 1.0);
uniform float _Size = 30.0;         // how far the light reaches, in thousandths of the picture

// A light that stands around the picture.
void main()
{
    vec4 picture = texture(uPicture, vUv) * vColor;
    float light = 0.0;
    for (int i = 0; i < 24; i++)
    {
        float turn = float(i) * 2.39996, reach = sqrt((float(i) + 0.5) / 24.0);
        vec2 at = vUv + vec2(cos(turn), sin(turn)) * reach * _Size * 0.002;
        light += texture(uPicture, clamp(at, 0.0, 1.0)).a * (1.0 - reach * 0.6);
    }
    light = clamp(light / 8.0, 0.0, 1.0) * _LightColor.a * vColor.a;
    float alpha = picture.a + light * (1.0 - picture.a);
    vec3 lit = mix(picture.rgb, _LightColor.rgb, 0.35);
    oColor = vec4(mix(_LightColor.rgb, lit, picture.a / max(alpha, 0.0001)), alpha);
}
