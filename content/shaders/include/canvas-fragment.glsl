uniform sampler2D uPicture;
in vec4 vColor;
in vec2 vUv;
out vec4 oColor;
