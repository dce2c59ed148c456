#version 330
#include "include/canvas-fragment.glsl"
uniform float _rectWidth = 100.0;
uniform float _rectHeight = 50.0;
uniform float _LineWidth = 5.0;
uniform float _LineSpace = 10.0;
uniform float _LineHeight = 50.0;
uniform vec4 _LineColor = vec4(0.0, 0.0, 0.0, 1.0);

// Tick lines that stand on the lower edge, one at the start of each space.
void main()
{
    vec2 p = vUv * vec2(_rectWidth, _rectHeight);
    float along = mod(p.x, max(_LineSpace, 0.0001)), soft = max(fwidth(p.x), 0.0001);
    float onLine = clamp(along / soft + 0.5, 0.0, 1.0) * clamp((_LineWidth - along) / soft + 0.5, 0.0, 1.0);
    oColor = vec4(_LineColor.rgb, _LineColor.a * vColor.a * onLine * step(p.y, _LineHeight));
}
