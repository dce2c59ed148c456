#version 330
uniform sampler2D uPanorama, uPanoramaBefore;
uniform float uFaded;
in vec2 vUv;
out vec4 oColor;

void main() { oColor = vec4(mix(texture(uPanoramaBefore, vUv).rgb, texture(uPanorama, vUv).rgb, uFaded), 1.0); }
