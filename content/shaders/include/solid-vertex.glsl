layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColor;        // alpha: how open it lies to the sky
layout(location = 3) in vec4 aSurface;      // sway, gloss, glow, thinness
layout(location = 4) in vec2 aUv;
uniform mat4 uModel;
