namespace Engine;

/// <summary>The app store's way to the files that are too large for the application's own package.</summary>
public interface IExpansionDownloader
{
    string ExpansionFolder { get; }

    /// <summary>None or empty until the file is there.</summary>
    string? MainPath { get; }
    string? PatchPath { get; }

    /// <summary>The Base64 text of the key that the store's licences are checked with.</summary>
    void SetPublicKey(string key);

    /// <summary>Returns at once. Progress and failures are shown by the downloader itself.</summary>
    void Fetch();
}
