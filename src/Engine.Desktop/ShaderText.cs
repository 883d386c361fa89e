namespace Engine.Desktop;

/// <summary>
/// The GLSL source of the shaders. Lighting is calculated per vertex and only shadows per pixel: flat-shaded surfaces
/// look the same, and software rendering stays fast. Colours are converted to linear space by squaring them, and back
/// by the square root.
/// </summary>
internal static class ShaderText
{
    private const string Pose = """
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec3 outwards;
        layout(location = 4) in vec2 uv;
        layout(location = 5) in float bone;
        layout(location = 6) in vec4 rowX;
        layout(location = 7) in vec4 rowY;
        layout(location = 8) in vec4 rowZ;
        layout(location = 9) in vec4 tint;
        layout(location = 10) in vec4 extra;
        uniform mat4 view;
        #ifdef BONES
        uniform vec4 bones[96];
        #define X bones[int(bone) * 3]
        #define Y bones[int(bone) * 3 + 1]
        #define Z bones[int(bone) * 3 + 2]
        #else
        #define X rowX
        #define Y rowY
        #define Z rowZ
        #endif
        vec3 toWorld(vec4 p) { return vec3(dot(X, p), dot(Y, p), dot(Z, p)); }

        """;

    public const string DepthVertex =
        Pose
        + """
            void main() { gl_Position = view * vec4(toWorld(vec4(place, 1)), 1); }
            """;

    public const string DepthPixel = "void main() { }";

    public const string SolidVertex =
        Pose
        + """
            uniform vec4 eye, sunDirection, sunColor, sky, equator, ground;
            uniform mat4 shadowView;
            out vec3 lit, shade, inShadowMap;
            out float alpha;
            #ifdef TEXTURE
            uniform vec4 textureShift;
            uniform bool isSkin;
            out vec2 at;
            out float cover;
            #endif
            #ifdef LAMPS
            out vec3 world, facing, surface;
            #endif
            vec3 toPicture(vec3 light) { return sqrt(light / (1.0 + light * 0.35)); }
            void main()
            {
                vec3 p = toWorld(vec4(place, 1));
                vec3 n = normalize(toWorld(vec4(normal, 0)));
                gl_Position = view * vec4(p, 1);
                // The last of the extras is 1 for what glows, -1 for scars.
                vec4 paint = extra.w < 0.0 ? vec4(1, 1, 1, color.r) : color;
                float glow = max(extra.w, 0.0);
                vec3 own = paint.rgb * tint.rgb;
            #ifdef TEXTURE
                // A skin leaves dark parts bare, and of the others' colours only how light they are.
                float light = max(own.r, max(own.g, own.b));
                cover = isSkin ? step(0.27, light) : 1.0;
                if (isSkin)
                    own = mix(own, vec3(0.8 + 0.2 * light), cover);
                at = (isSkin ? vec2(place.z + place.x, -place.y) : uv) * textureShift.xy + textureShift.zw;
            #endif
                vec3 base = own * own;
                vec3 around = mix(equator.rgb, n.y > 0.0 ? sky.rgb : ground.rgb, abs(n.y));
                float rim = 1.0 - max(dot(n, normalize(eye.xyz - p)), 0.0);
                vec3 dark = base * around + rim * rim * rim * 0.12 * around + extra.rgb * extra.rgb;
                vec3 bright = dark + base * sunColor.rgb * max(-dot(n, sunDirection.xyz), 0.0);
                shade = mix(toPicture(dark), own, glow);
                lit = mix(toPicture(bright), own, glow);
                inShadowMap = (shadowView * vec4(p + n * 0.04, 1)).xyz * 0.5 + 0.5;
                alpha = paint.a * tint.a;
            #ifdef LAMPS
                world = p;
                facing = n;
                surface = base;
            #endif
            }
            """;

    public const string SolidPixel = """
        in vec3 lit, shade, inShadowMap;
        in float alpha;
        out vec4 pixel;
        uniform sampler2DShadow shadowMap;
        uniform vec4 fog, fogRange, shadowKind;
        #ifdef TEXTURE
        in vec2 at;
        in float cover;
        uniform sampler2D picture;
        #endif
        #ifdef LAMPS
        in vec3 world, facing, surface;
        uniform vec4 lampPlaces[LAMPS], lampColors[LAMPS], lampWays[LAMPS];
        #endif
        void main()
        {
            float sun = 1.0;
        #ifdef SHADOWS
            sun = texture(shadowMap, inShadowMap);
        #ifdef SOFT
            vec2 d = shadowKind.xy;
            sun = (sun
                + texture(shadowMap, inShadowMap + vec3(d.x, d.y * 0.4, 0)) + texture(shadowMap, inShadowMap + vec3(-d.x, -d.y * 0.4, 0))
                + texture(shadowMap, inShadowMap + vec3(-d.x * 0.4, d.y, 0)) + texture(shadowMap, inShadowMap + vec3(d.x * 0.4, -d.y, 0))) * 0.2;
        #endif
        #endif
            vec3 c = mix(shade, lit, sun);
        #ifdef LAMPS
            vec3 more = vec3(0);
            for (int i = 0; i < LAMPS; i++)
            {
                vec3 way = lampPlaces[i].xyz - world;
                float far = length(way);
                float near = clamp(1.0 - far * lampPlaces[i].w, 0.0, 1.0);
                float cone = clamp((dot(-way / far, lampWays[i].xyz) - lampWays[i].w) * lampColors[i].w, 0.0, 1.0);
                more += lampColors[i].rgb * (near * near * cone * (0.35 + 0.65 * max(dot(facing, way / far), 0.0)));
            }
            c = sqrt((c * c + surface * more) / (1.0 + 0.3 * dot(more, vec3(0.33))));
        #endif
            float a = alpha;
        #ifdef TEXTURE
            vec4 t = mix(vec4(1), texture(picture, at), cover);
            c *= t.rgb;
            a *= t.a;
        #endif
            float mist = clamp((1.0 / gl_FragCoord.w - fogRange.x) * fogRange.y, 0.0, fog.a);
            pixel = vec4(mix(c, fog.rgb, mist), a);
        }
        """;

    /// <summary>Enlarges the mesh along its normals and draws its back faces, which gives an outline.</summary>
    public const string OutlineVertex =
        Pose
        + """
            out vec3 line;
            void main()
            {
                vec3 n = normalize(toWorld(vec4(outwards, 0)));
                gl_Position = view * vec4(toWorld(vec4(place, 1)) + n * extra.w, 1);
                line = extra.rgb;
            }
            """;

    public const string OutlinePixel = """
        in vec3 line;
        out vec4 pixel;
        void main() { pixel = vec4(line, 1); }
        """;

    /// <summary>A dithered pattern, so that overlapping parts don't accumulate.</summary>
    public const string SilhouettePixel = """
        out vec4 pixel;
        uniform vec4 second;
        const float steps[4] = float[4](0.1, 0.6, 0.85, 0.35);
        void main()
        {
            ivec2 at = ivec2(gl_FragCoord.xy) & 1;
            if (steps[at.x + 2 * at.y] > second.a * 0.7)
                discard;
            pixel = vec4(second.rgb, 1);
        }
        """;

    /// <summary>An area marker on the ground: a ring that fills clockwise, over a faint disc.</summary>
    public const string DiscVertex =
        Pose
        + """
            uniform vec4 reach;
            out vec2 at;
            out vec4 first;
            out float progress;
            void main()
            {
                gl_Position = view * vec4(toWorld(vec4(place, 1)), 1);
                at = place.xz * reach.xy;
                first = tint * color;
                progress = extra.w;
            }
            """;

    public const string DiscPixel = """
        in vec2 at;
        in vec4 first;
        in float progress;
        out vec4 pixel;
        uniform vec4 second;
        void main()
        {
            float r = length(at);
            float edge = fwidth(r);
            float turn = atan(at.x, at.y) / 6.2831853;
            vec4 c = fract(turn) < progress ? second : first;
            float ring = smoothstep(0.9 - edge, 0.9, r);
            float inside = 1.0 - smoothstep(1.0 - edge, 1.0, r);
            pixel = vec4(c.rgb, c.a * inside * mix(0.22, 0.9, ring));
        }
        """;

    public const string ScreenVertex = """
        out vec2 at;
        void main()
        {
            at = vec2(gl_VertexID == 1 ? 2 : 0, gl_VertexID == 2 ? 2 : 0);
            gl_Position = vec4(at * 2.0 - 1.0, 0.9999, 1);
        }
        """;

    public const string SkyPixel = """
        in vec2 at;
        out vec4 pixel;
        uniform vec4 low, high;
        void main() { pixel = vec4(mix(low.rgb, high.rgb, at.y), 1); }
        """;

    public const string CopyPixel = """
        in vec2 at;
        out vec4 pixel;
        uniform sampler2D picture;
        void main() { pixel = texture(picture, at); }
        """;

    /// <summary>Downscales and blurs.</summary>
    public const string BlurPixel = """
        in vec2 at;
        out vec4 pixel;
        uniform sampler2D picture;
        uniform vec4 step;
        void main()
        {
            vec4 sum = texture(picture, at) * 0.2;
            sum += (texture(picture, at + step.xy) + texture(picture, at - step.xy)
                + texture(picture, at + vec2(step.x, -step.y)) + texture(picture, at + vec2(-step.x, step.y))) * 0.12;
            sum += (texture(picture, at + vec2(step.x, 0) * 1.8) + texture(picture, at - vec2(step.x, 0) * 1.8)
                + texture(picture, at + vec2(0, step.y) * 1.8) + texture(picture, at - vec2(0, step.y) * 1.8)) * 0.08;
            pixel = sum;
        }
        """;

    /// <summary>Blends in the blurred image, first at the top and bottom, then desaturates and fades.</summary>
    public const string MixPixel = """
        in vec2 at;
        out vec4 pixel;
        uniform sampler2D picture, blurred;
        uniform vec4 amounts; // blur, blur at the top and bottom, desaturation, fade
        void main()
        {
            float rim = clamp(abs(at.y - 0.5) * 2.0 - 0.4, 0.0, 1.0) * amounts.y;
            vec4 c = mix(texture(picture, at), texture(blurred, at), clamp(amounts.x + rim, 0.0, 1.0));
            c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), amounts.z) * (1.0 - amounts.w);
            pixel = c;
        }
        """;

    /// <summary>Expanding rings that distort the image behind them.</summary>
    public const string WavesPixel = """
        in vec2 at;
        out vec4 pixel;
        uniform sampler2D picture;
        uniform vec4 places[4], timer, falloff, wave;
        void main()
        {
            vec2 shift = vec2(0);
            float glow = 0.0;
            for (int i = 0; i < 4; i++)
            {
                vec2 way = (at - places[i].xy) * vec2(wave.w, 1);
                float far = length(way);
                float off = (far - timer[i] * 0.5) * wave.x;
                float ring = max(1.0 - off * off, 0.0) * falloff[i];
                shift += way / max(far, 0.001) * ring * wave.y * 0.03;
                glow += ring;
            }
            pixel = texture(picture, at - shift) * (1.0 + glow * 0.12);
        }
        """;
}
