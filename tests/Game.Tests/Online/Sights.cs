using Engine;

namespace Game.Tests.Online;

/// <summary>Collects the names of all objects that appear and sounds that start on this device.</summary>
internal sealed class Sights
{
    private HashSet<SceneObject> _visible = [];
    private HashSet<(SoundSource, Sound)> _audible = [];

    public Sights()
    {
        Look();
        Names.Clear();
    }

    public HashSet<string> Names { get; } = [];

    /// <summary>Call this once a frame.</summary>
    public void Look()
    {
        HashSet<SceneObject> visible = [];
        foreach (Emitter emitter in FindAll<Emitter>())
            if (emitter.IsPlaying || emitter.Particles.Length > 0)
                Add(emitter.Object);
        foreach (Model model in FindAll<Model>())
            if (model.IsEnabled)
                Add(model.Object);
        foreach (SceneObject seen in visible)
            if (!_visible.Contains(seen))
                Names.Add(seen.Name.Replace("(Clone)", ""));
        _visible = visible;

        HashSet<(SoundSource, Sound)> audible = [];
        foreach (SoundSource source in FindAll<SoundSource>())
            if (source is { IsPlaying: true, Sound: { } sound })
                audible.Add((source, sound));
        foreach ((SoundSource, Sound sound) heard in audible)
            if (!_audible.Contains(heard))
                Names.Add($"~{heard.sound.AssetName}");
        _audible = audible;

        void Add(SceneObject thing)
        {
            for (SceneObject? at = thing; at != null && visible.Add(at); )
                at = at.Parent;
        }
    }

    private static List<T> FindAll<T>()
        where T : class
    {
        List<T> found = [];
        Scenes.FindAll(found);
        return found;
    }
}
