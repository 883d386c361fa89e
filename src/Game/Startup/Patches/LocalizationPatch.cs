namespace Game;

public static partial class DataUpdateManager
{
    /// <summary>Texts of one language, by the hash of their keys.</summary>
    public sealed class LocalizationPatch(TextsManager.Language language)
        : AbstractPatch("localization_" + language, () =>
            VersionsConfig.Instance.localizationPatchesSha1.ElementAtOrDefault((int)language) ?? ""
        )
    {
        private struct Entry()
        {
            public int keyHash;
            public string text = "";
        }

        internal override void Proccess(PatchStream patch)
        {
            Localization table = Localization.Instance;
            Entry[] current =
            [
                .. table.Entries.Values.Select(e => new Entry
                {
                    keyHash = e.keyHash,
                    text = e[language] ?? "",
                }),
            ];
            Entry[] entries = patch.List(current, smallest: 5, (ref Entry entry) =>
            {
                patch.I32(ref entry.keyHash);
                patch.Str(ref entry.text);
            });
            if (!patch.Applies)
                return;
            foreach (Entry entry in entries)
                (table.FindByHash(entry.keyHash) ?? table.Add(entry.keyHash)).AssignLocalization(
                    entry.text,
                    language
                );
        }
    }
}
