uniform vec4 _Color = vec4(1.0);
uniform vec3 _Grain = vec3(0.0);
uniform sampler2D uGrainMap;
uniform vec4 uAir;
centroid in vec3 vSun, vSky, vShadow;
centroid in vec2 vGrain;
out vec4 oColor;

// A pixel only asks "sun or shadow?", adds the grain and applies the tone curve: this is what software can afford.
void main()
{
    vec3 c = vSun * sunlit(vShadow, uAir.w) + vSky;
    oColor = vec4(tone(c * (1.0 + (texture(uGrainMap, vGrain).r - 0.5) * _Grain.z)), _Color.a);
}
