#version 330
layout(location = 0) in vec3 aPosition;
layout(location = 4) in vec2 aUv;
uniform mat4 uViewProjection;
uniform vec3 uEye;
out vec2 vUv;

void main()
{
    vUv = aUv;
    gl_Position = (uViewProjection * vec4(aPosition + uEye, 1.0)).xyww;     // always at the far end
}
