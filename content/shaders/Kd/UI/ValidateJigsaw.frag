#version 330
#include "include/canvas-fragment.glsl"
#include "include/box.glsl"
uniform float _NodeWidth = 300.0;
uniform float _NodeHeight = 150.0;
uniform vec4 _GapColor = vec4(0.0, 0.0, 0.0, 1.0);
uniform vec4 _GapBorderColor = vec4(1.0);
uniform float _GapBorderWidth = 0.5;
uniform float _GapSize = 20.0;
uniform vec4 _OriginalPosition = vec4(40.0, 40.0, 0.0, 0.0);
uniform vec4 _CurrentPosition = vec4(10.0, 40.0, 0.0, 0.0);

// A square with a knob on top and a notch on its right; its place is its lower left corner.
float piece(vec2 p, vec2 place)
{
    vec2 q = p - place - _GapSize * 0.5;
    float square = roundedBox(q, vec2(_GapSize * 0.5), vec4(_GapSize * 0.06));
    float knob = length(q - vec2(0.0, _GapSize * 0.5)) - _GapSize * 0.16;
    float notch = length(q - vec2(_GapSize * 0.5, 0.0)) - _GapSize * 0.16;
    return max(min(square, knob), -notch);
}

vec4 outlined(vec4 color, float edge)
{
    float line = (1.0 - inside(edge + _GapBorderWidth)) * _GapBorderColor.a;
    return vec4(mix(color.rgb, _GapBorderColor.rgb, line), max(color.a, line));
}

void main()
{
    vec2 size = vec2(_NodeWidth, _NodeHeight), p = vUv * size;
    vec4 color = texture(uPicture, vUv) * vColor;

    float gap = piece(p, _OriginalPosition.xy);
    vec4 hole = outlined(vec4(mix(color.rgb, _GapColor.rgb, _GapColor.a), color.a), gap);
    color = mix(color, hole, inside(gap));

    // The piece shows what the gap lacks.
    float moved = piece(p, _CurrentPosition.xy);
    vec4 part = texture(uPicture, (p - _CurrentPosition.xy + _OriginalPosition.xy) / size) * vColor;
    oColor = mix(color, outlined(part, moved), inside(moved));
}
