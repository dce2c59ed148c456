#version 330
#include "include/solid-vertex.glsl"
#include "include/light.glsl"
#include "include/solid-light.glsl"

void main() { show((uModel * vec4(aPosition, 1.0)).xyz, normalize(mat3(uModel) * aNormal)); }
