using Language = Game.TextsManager.Language;

namespace Game;

public sealed partial class Localization
{
    /// <summary>One text in all languages; missing translations are null or empty.</summary>
    public abstract class AbstractLocalizationData
    {
        private readonly string?[] _texts = new string?[(int)Language.Count];

        /// <summary>Falls back to English for an invalid value.</summary>
        public string? this[Language language] =>
            _texts[language is >= 0 and < Language.Count ? (int)language : 0];

        public void AssignLocalization(string? value, Language language)
        {
            if (language is >= 0 and < Language.Count)
                _texts[(int)language] = value;
        }

        public string? english
        {
            get => _texts[0];
            set => _texts[0] = value;
        }

        public string? russian
        {
            get => _texts[1];
            set => _texts[1] = value;
        }

        public string? french
        {
            get => _texts[2];
            set => _texts[2] = value;
        }

        public string? spanish
        {
            get => _texts[3];
            set => _texts[3] = value;
        }

        public string? german
        {
            get => _texts[4];
            set => _texts[4] = value;
        }

        public string? korean
        {
            get => _texts[5];
            set => _texts[5] = value;
        }

        public string? italian
        {
            get => _texts[6];
            set => _texts[6] = value;
        }

        public string? polish
        {
            get => _texts[7];
            set => _texts[7] = value;
        }

        public string? portuguese
        {
            get => _texts[8];
            set => _texts[8] = value;
        }

        public string? brazil
        {
            get => _texts[9];
            set => _texts[9] = value;
        }

        public string? thai
        {
            get => _texts[10];
            set => _texts[10] = value;
        }

        public string? japanese
        {
            get => _texts[11];
            set => _texts[11] = value;
        }

        public string? turkish
        {
            get => _texts[12];
            set => _texts[12] = value;
        }

        public string? chineseSimplified
        {
            get => _texts[13];
            set => _texts[13] = value;
        }

        public string? chineseTraditional
        {
            get => _texts[14];
            set => _texts[14] = value;
        }

        public string? malay
        {
            get => _texts[15];
            set => _texts[15] = value;
        }

        public string? arabic
        {
            get => _texts[16];
            set => _texts[16] = value;
        }
    }

    /// <summary>The translations of one text key. Only the key's hash is stored.</summary>
    public sealed class LocalizationData : AbstractLocalizationData
    {
        public int keyHash;
    }
}
