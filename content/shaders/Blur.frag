#version 330
#include "include/canvas-fragment.glsl"
uniform float _Spread = 1.0;        // pixels between what is mixed

void main()
{
    vec2 pixel = _Spread / vec2(textureSize(uPicture, 0));
    vec3 sum = texture(uPicture, vUv).rgb * 2.0;
    for (int i = 0; i < 4; i++)
    {
        vec2 corner = vec2(i & 1, i >> 1) * 2.0 - 1.0;
        sum += texture(uPicture, vUv + corner * pixel).rgb;
        sum += texture(uPicture, vUv + (i < 2 ? vec2(corner.x, 0.0) : vec2(0.0, corner.x)) * pixel * 1.6).rgb * 0.5;
    }
    oColor = vec4(sum / 8.0, 1.0);
}
