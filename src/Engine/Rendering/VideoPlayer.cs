namespace Engine;

/// <summary>Plays a film from a file. The engine decodes none: a film that is there ends as it begins.</summary>
public sealed class VideoPlayer : Component
{
    /// <summary>The whole path of the file.</summary>
    public string Source { get; set; } = "";

    public bool IsPrepared { get; private set; }

    /// <summary>Why it will never be prepared.</summary>
    public string? Error { get; private set; }

    /// <summary>Until the end of the frame in which it was started.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>What is seen of the film now; nothing of one without frames.</summary>
    public Texture? Output => null;

    public void Prepare()
    {
        IsPrepared = File.Exists(Source);
        Error = IsPrepared ? null : "there is no such file";
    }

    public void Play() => IsPlaying = IsPrepared;

    public void Stop() => IsPlaying = IsPrepared = false;

    protected override void OnLateFrame() => IsPlaying = false;
}
