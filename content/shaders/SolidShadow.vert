#version 330
#include "include/solid-vertex.glsl"
uniform mat4 uViewProjection;

void main() { gl_Position = uViewProjection * (uModel * vec4(aPosition, 1.0)); }
