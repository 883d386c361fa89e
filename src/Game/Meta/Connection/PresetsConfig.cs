namespace Game;

/// <summary>Hero presets of a new account.</summary>
public sealed class PresetsConfig : ConfigSingleton<PresetsConfig>
{
    public sealed class DefaultPreset
    {
        public HeroId hero;
        public string presetFullName = "";
        public string presetShortName = "";
    }

    [Authored]
    private DefaultPreset[] _defaultPresets = [];

    [Authored]
    private int _presetsCount = 3;

    public DefaultPreset[] DefaultPresets => _defaultPresets;
    public int PresetsCount => _presetsCount;
}
