// How much sun arrives: four depth tests, blended by hand so that the edge is soft.
uniform sampler2D uShadowMap;

float sunlit(vec3 at, float strength)
{
    vec2 q = clamp(at.xy, 0.001, 0.998) * vec2(textureSize(uShadowMap, 0)) - 0.5;
    ivec2 b = ivec2(q);
    vec2 f = q - vec2(b);
    vec4 depth = vec4(texelFetch(uShadowMap, b, 0).r, texelFetch(uShadowMap, b + ivec2(1, 0), 0).r,
                      texelFetch(uShadowMap, b + ivec2(0, 1), 0).r, texelFetch(uShadowMap, b + ivec2(1, 1), 0).r);
    vec4 lit = step(min(at.z, 1.0) - 0.0006, depth);    // what lies behind the map is never in shadow
    vec2 row = mix(lit.xz, lit.yw, f.x);
    return 1.0 - strength + strength * mix(row.x, row.y, f.y);
}
