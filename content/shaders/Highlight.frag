#version 330
uniform vec4 _LightColor = vec4(1.0, 0.84, 0.12, 1.0);
in float vEdge;
out vec4 oColor;

// A glow over the mesh below, strongest along its outline.
void main() { oColor = vec4(_LightColor.rgb, _LightColor.a * (0.35 + 0.65 * vEdge)); }
