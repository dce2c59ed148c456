#version 330
#include "include/solid-vertex.glsl"
#include "include/light.glsl"
#include "include/solid-light.glsl"
uniform float _Level = 0.0;             // what lies higher is land
out vec3 vSea;                          // place on the map, and how much of it is water

void main()
{
    vec3 p = (uModel * vec4(aPosition, 1.0)).xyz;
    vSea = vec3(p.xz, 1.0 - clamp((p.y - _Level) * 3.0, 0.0, 1.0));
    show(p, normalize(mat3(uModel) * aNormal));
}
