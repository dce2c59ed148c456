layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColor;        // alpha: how open it lies to the sky
layout(location = 3) in vec4 aSurface;      // sway, gloss, glow, thinness
layout(location = 5) in vec4 iPlace;        // position and size of this copy
layout(location = 6) in vec4 iLook;         // cosine and sine of its yaw, shade, phase of the wind

vec3 turned(vec3 p) { return vec3(p.x * iLook.x + p.z * iLook.y, p.y, p.z * iLook.x - p.x * iLook.y); }

vec3 placed(vec3 p, float time)
{
    p = turned(p) * iPlace.w + iPlace.xyz;
    p.xz += aSurface.r * iPlace.w * vec2(0.20, 0.08) * sin(time * 1.7 + p.x * 0.5 + iLook.w);
    return p;
}
