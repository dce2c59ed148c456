#version 330
#include "include/canvas-fragment.glsl"
uniform float _Brightness = 1.0;
uniform float _Saturation = 1.0;
uniform float _Contrast = 1.0;

void main()
{
    vec3 c = texture(uPicture, vUv).rgb * _Brightness;
    c = mix(vec3(dot(c, vec3(0.2125, 0.7154, 0.0721))), c, _Saturation);
    oColor = vec4(mix(vec3(0.5), c, _Contrast), 1.0);
}
