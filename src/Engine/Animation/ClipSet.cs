/*
 * Looks up clips by name, logging an error and returning null for an unknown one, and reports
 * events that name an unknown method.
 */
namespace Engine;

/// <summary>The clips of one kind of skeleton, by name.</summary>
[Folder("animations/clips")]
public sealed class ClipSet : Asset, IChecked
{
    public Dictionary<string, AnimationClip> Clips { get; set; } = [];

    internal AnimationClip? Find(string name)
    {
        if (Clips.TryGetValue(name, out AnimationClip? clip))
            return clip;
        Log.Error($"{AssetName} has no clip '{name}'");
        return null;
    }

    /// <summary>
    /// Yields one message per such event, so a misspelt name shows up before it is played.
    /// </summary>
    IEnumerable<string> IChecked.Check() =>
        from clip in Clips
        from e in clip.Value.Events
        where !ClipEvents.IsKnown(e.Call)
        select $"clip '{clip.Key}' calls '{e.Call}', which no component has";
}
