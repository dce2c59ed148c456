#version 330
#include "include/canvas-fragment.glsl"
uniform vec4 _Pos = vec4(0.5, 0.5, 0.0, 0.0);      // middle of the glass, in shares of the picture
uniform float _ZoomFactor = 0.4;                    // the share of its distance from the middle at which a point is read
uniform float _EdgeFactor = 0.05;
uniform float _Size = 0.15;

void main()
{
    vec2 size = vec2(textureSize(uPicture, 0)), from = vUv - _Pos.xy;
    float far = length(from * vec2(size.x / size.y, 1.0));
    float glass = 1.0 - smoothstep(_Size, _Size + _EdgeFactor, far);
    oColor = vec4(texture(uPicture, _Pos.xy + from * mix(1.0, _ZoomFactor, glass)).rgb, 1.0);
}
