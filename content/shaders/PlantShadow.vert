#version 330
#include "include/copy-vertex.glsl"
uniform mat4 uViewProjection;

void main() { gl_Position = uViewProjection * vec4(placed(aPosition, 0.0), 1.0); }
