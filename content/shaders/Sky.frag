#version 330
uniform sampler2D uPanorama;
in vec2 vUv;
out vec4 oColor;

void main() { oColor = vec4(texture(uPanorama, vUv).rgb, 1.0); }
