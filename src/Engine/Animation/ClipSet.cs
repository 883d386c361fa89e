namespace Engine;

/// <summary>The clips of one kind of body, by name.</summary>
[Folder("animations/clips")]
public sealed class ClipSet : Asset
{
    public Dictionary<string, AnimationClip> Clips { get; set; } = [];

    internal AnimationClip? Find(string name)
    {
        if (Clips.TryGetValue(name, out var clip))
            return clip;
        Log.Error($"{AssetName} has no clip '{name}'");
        return null;
    }
}
