namespace Game;

/// <summary>Colours of characters and objectives, relative to the local player's team.</summary>
public sealed class ScenePaletteConfig : ConfigSingleton<ScenePaletteConfig>
{
    public enum ScenePaletteColorSet
    {
        Main,
        ZoneControl,
    }

    public struct ColorData
    {
        public Color AllyColor;
        public Color EnemyColor;
        public Color NeutralColor;

        public readonly Color GetEnemyOrAllyColor(bool isAlly) => isAlly ? AllyColor : EnemyColor;

        public readonly Color GetColor(bool isAlly, bool isNeutral) =>
            isNeutral ? NeutralColor : GetEnemyOrAllyColor(isAlly);
    }

    public struct GlowData
    {
        public float Speed;
        public float Amplitude;
        public ColorData NoGlow;
        public ColorData Glow;

        public readonly float GetLerpFactor() =>
            (Trig.Sin((float)Clock.SinceLoad * Speed) * Amplitude + 1) * 0.5f;

        public readonly Color GetAnimatedGlow(bool isAlly, bool isNeutral, bool glows)
        {
            Color still = NoGlow.GetColor(isAlly, isNeutral);
            return glows ? Color.Lerp(still, Glow.GetColor(isAlly, isNeutral), GetLerpFactor()) : still;
        }
    }

    public sealed class ColorSet
    {
        public GlowData DefaultGlow;
        public ColorData DefaultColors;

        public ColorData ControlPointColors => DefaultColors;
        public ColorData CartArrowColors => DefaultColors;
        public ColorData CtfPointColors => DefaultColors;
        public ColorData CtfPointCharColors => DefaultColors;
        public GlowData CtfPointGlow => DefaultGlow;
    }

    public sealed class TransparencyShaderReplacement
    {
        public string shader = "";
        public string replacementShader = "";
    }

    public Color CharacterOutlineColor;

    [Authored]
    private ColorSet _mainColorSet = new();

    [Authored]
    private ColorSet _zoneControlColorSet = new();

    public TransparencyShaderReplacement[] transparencyShaders = [];
    private Dictionary<string, string>? _transparencyShaderReplacements;

    public ColorData ControlPointColors => _mainColorSet.DefaultColors;
    public ColorData CartArrowColors => _mainColorSet.DefaultColors;
    public ColorData CtfPointColors => _mainColorSet.DefaultColors;
    public ColorData CtfPointCharColors => _mainColorSet.DefaultColors;
    public GlowData CtfPointGlow => _mainColorSet.DefaultGlow;

    public ColorSet GetMainColorSet() => _mainColorSet;

    public ColorSet GetColorSet(ScenePaletteColorSet set) =>
        set == ScenePaletteColorSet.ZoneControl ? _zoneControlColorSet : _mainColorSet;

    /// <summary>Maps shader names to the shaders used while allies see an invisible character.</summary>
    public IReadOnlyDictionary<string, string> GetTransparencyShadersReplacements() =>
        _transparencyShaderReplacements ??= transparencyShaders.ToDictionary(
            r => r.shader,
            r => r.replacementShader
        );
}
