#version 330
#include "include/solid-vertex.glsl"
uniform mat4 uViewProjection;
uniform vec3 uEye;
uniform float _Size = 2.0;      // millimetres that the light stands off the surface
out float vEdge;

void main()
{
    vec3 n = normalize(mat3(uModel) * aNormal), p = (uModel * vec4(aPosition, 1.0)).xyz + n * _Size * 0.001;
    vEdge = 1.0 - abs(dot(n, normalize(uEye - p)));
    gl_Position = uViewProjection * vec4(p, 1.0);
}
