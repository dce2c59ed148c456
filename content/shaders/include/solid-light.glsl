uniform vec4 _Color = vec4(1.0);
uniform vec3 _Grain = vec3(0.0);        // grain of the surface: scale u, scale v, strength
uniform float _Hero = 0.0;              // 1: an animal, lit a little more than its world
uniform float uHeroLight;
centroid out vec3 vSun, vSky, vShadow;
centroid out vec2 vGrain;

// Everything that a solid thing shows at a point of the world.
void show(vec3 p, vec3 n)
{
    vec3 toEye = uEye - p;
    float far = length(toEye);
    vec3 v = toEye / far;
    vec3 color = linear(aColor.rgb * _Color.rgb);
    float open = aColor.a, gloss = aSurface.g, thin = aSurface.a;

    float edge = 1.0 - max(dot(n, v), 0.0);
    edge *= edge;                       // lifts the outline from the background
    float spark = gloss * pow(max(dot(n, normalize(uSunDirection + v)), 0.001), 50.0) * 1.5;
    float boost = mix(1.0, uHeroLight, _Hero);
    vec3 sun = uSun * (color * sunOn(n, thin, open) + spark) * boost;
    vec3 sky = (color * (skyOn(n, open) + aSurface.b * 6.0) + uSky * edge * (0.20 * open * (1.0 - thin) + 0.35 * gloss)) * boost;
    haze(p, v, far, sun, sky);

    vSun = sun;
    vSky = sky;
    vGrain = aUv * _Grain.xy;
    vShadow = inShadowMap(p + offShadow(n));
    gl_Position = uViewProjection * vec4(p, 1.0);
}
