#version 330
#include "include/canvas-fragment.glsl"
#include "include/box.glsl"
uniform float _NodeWidth = 100.0;
uniform float _NodeHeight = 100.0;
uniform float _BorderRadius = 20.0;
uniform float _BorderWidth = 2.0;
uniform vec4 _BorderColor = vec4(0.0, 0.0, 0.0, 1.0);
uniform int _BorderRadiusSwitch = 15;      // left top 1, right top 2, right bottom 4, left bottom 8

void main()
{
    vec2 size = vec2(_NodeWidth, _NodeHeight);
    vec4 isRound = vec4(ivec4(_BorderRadiusSwitch) >> ivec4(0, 1, 2, 3) & 1);
    float edge = roundedBox((vUv - 0.5) * size, size * 0.5, isRound * min(_BorderRadius, min(size.x, size.y) * 0.5));

    vec4 fill = texture(uPicture, vUv) * vColor, line = vec4(_BorderColor.rgb, _BorderColor.a * vColor.a);
    float onLine = (1.0 - inside(edge + _BorderWidth)) * line.a;
    float alpha = onLine + fill.a * (1.0 - onLine);
    oColor = vec4(mix(fill.rgb, line.rgb, onLine / max(alpha, 0.0001)), alpha * inside(edge));
}
