#version 330
#include "include/canvas-fragment.glsl"

void main() { oColor = texture(uPicture, vUv) * vColor; }
