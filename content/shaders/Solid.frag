#version 330
#include "include/tone.glsl"
#include "include/sunlit.glsl"
#include "include/solid-fragment.glsl"
