// Linear light to display colour. Gamma 2 is a square root, as colours are squared on their way in.
vec3 tone(vec3 c)
{
    c = c * (1.0 + c * 0.11) / (1.0 + c);           // soft shoulder, white at 3
    float grey = dot(c, vec3(0.3, 0.6, 0.1));
    return sqrt(max(c * 1.2 - grey * 0.2, 0.0));    // gives back the saturation that the shoulder took
}
