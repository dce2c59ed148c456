#version 330
#include "include/canvas-fragment.glsl"

// The picture's shape in full colour: what lies behind a field that is being filled in must not show through.
void main() { oColor = vec4(texture(uPicture, vUv).rgb * vColor.rgb, texture(uPicture, vUv).a); }
