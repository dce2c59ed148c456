// Light and haze, worked out per vertex. All colours are linear.
uniform mat4 uViewProjection, uSunMatrix;
uniform vec3 uEye, uSunDirection, uSun, uSky, uGround, uHaze, uHazeInSun;
uniform vec4 uAir;      // haze per metre, height of the mist, exposure, strength of shadows
uniform float uGreyness, uHazeFrom, uTime;

vec3 linear(vec3 c)
{
    c *= c;                                                             // near enough to the true curve
    return mix(c, vec3(dot(c, vec3(0.3, 0.6, 0.1))), uGreyness);
}

// Light wraps softly round the edge of things; through thin ones it shines.
float sunOn(vec3 normal, float thin, float open)
{
    float direct = max(0.0, (dot(normal, uSunDirection) + 0.25) * 0.8);
    return mix(direct, 0.55 + 0.45 * direct, thin) * (0.5 + 0.5 * open);
}

vec3 skyOn(vec3 normal, float open) { return mix(uGround, uSky, normal.y * 0.5 + 0.5) * open; }

// Takes clearness from what is far and adds the colour of the air.
void haze(vec3 p, vec3 toEye, float far, inout vec3 sun, inout vec3 sky)
{
    float low = uAir.y / (uAir.y + max(p.y, 0.0));
    float x = max(far - uHazeFrom, 0.0) * uAir.x * (1.0 + 3.0 * low * low);
    float clear = 1.0 / (1.0 + x + 0.5 * x * x);
    float sunwards = max(-dot(toEye, uSunDirection), 0.0);
    sun *= clear * uAir.z;
    sky = (sky * clear + mix(uHaze, uHazeInSun, sunwards * sunwards * sunwards) * (1.0 - clear)) * uAir.z;
}

vec3 inShadowMap(vec3 p) { return (uSunMatrix * vec4(p, 1.0)).xyz * 0.5 + 0.5; }

// A step away from a surface, so that it doesn't shadow itself: the wider the map, the coarser.
vec3 offShadow(vec3 normal)
{
    vec3 across = vec3(uSunMatrix[0].x, uSunMatrix[1].x, uSunMatrix[2].x);
    return normal * max(0.04, 0.0018 * inversesqrt(dot(across, across)));
}
