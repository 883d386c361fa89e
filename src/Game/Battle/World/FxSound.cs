namespace Game;

/// <summary>One sound of an effect.</summary>
public sealed class FxSound
{
    /// <summary>Characters play one sound a name at a time; nameless ones are left out.</summary>
    public string audioName = "";
    public SoundSource[] audioClipList = [];
    public bool follow;
    public bool dontPlayTwice;
    public bool dontReplayOnStart;

    /// <summary>On characters: seconds to wait.</summary>
    public float startDelay;

    /// <summary>On characters: plays when the effect is over.</summary>
    public bool playWhenAbilityEnds;

    /// <summary>Seconds; 0 for the sound's own length.</summary>
    public float lifeTime;

    /// <summary>Stays where it began.</summary>
    public bool notParent;

    /// <summary>Lasts as long as the effect.</summary>
    public bool useLifeTimeAbility;

    /// <summary>Makes a player for it, below an object or where that is.</summary>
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
