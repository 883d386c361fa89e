namespace Game;

/// <summary>One sound of an effect.</summary>
public sealed class FxSound
{
    /// <summary>A character plays one sound per name at a time; sounds without a name are skipped.</summary>
    public string audioName = "";
    public SoundSource[] audioClipList = [];
    public bool follow;
    public bool dontPlayTwice;
    public bool dontReplayOnStart;

    /// <summary>On characters: delay in seconds.</summary>
    public float startDelay;

    /// <summary>On characters: plays when the effect ends.</summary>
    public bool playWhenAbilityEnds;

    /// <summary>In seconds; 0 for the length of the sound.</summary>
    public float lifeTime;

    /// <summary>Stays at its initial position.</summary>
    public bool notParent;

    /// <summary>Plays as long as the effect.</summary>
    public bool useLifeTimeAbility;

    /// <summary>Creates an audio player, as a child of the object or at its position.</summary>
    internal AudioClipPlayer CreatePlayer(SceneObject on)
    {
        AudioClipPlayer player = on.Add<AudioClipPlayer>();
        player.SetClip(audioClipList);
        player.Setfollow(follow);
        player.SetDontPlayTwice(dontPlayTwice);
        player.SetDontReplay(dontReplayOnStart);
        return player;
    }
}
