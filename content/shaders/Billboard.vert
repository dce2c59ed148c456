#version 330
layout(location = 0) in vec3 aPosition;
layout(location = 2) in vec4 aColor;
layout(location = 3) in vec4 aSurface;      // red: which shape; green: where a cloud meets the ground; blue: its turn
layout(location = 4) in vec2 aUv;
uniform mat4 uViewProjection;
out vec2 vUv;
out vec4 vColor;
flat out int vShape;
flat out float vGround;
flat out float vTurn;

void main()
{
    vUv = aUv;
    vColor = aColor;
    vShape = int(aSurface.r * 255.0 + 0.5);
    vGround = (aSurface.g * 255.0 / 127.0 - 1.0) * 1.6;
    vTurn = aSurface.b * 6.2832;
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
