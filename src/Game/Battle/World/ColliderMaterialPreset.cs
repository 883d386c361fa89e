namespace Game;

/// <summary>Bullet hit effects of a surface.</summary>
[Folder("surfaces")]
public sealed class ColliderMaterialPreset : Asset
{
    public List<BulletHitEffect> bulletHitEffects = [];

    public sealed class BulletHitEffect
    {
        /// <summary>Its speed range applies along the surface normal.</summary>
        public Emitter? effectTemplate;
        public int particlesCount = 4;

        /// <summary>Played once per particle. Effects that should play one sound have a single particle.</summary>
        public AudioClipPlayer? audioPlayer;

        /// <summary>The shared instance in the current level.</summary>
        [NonSerialized]
        public Emitter? effectInstance;
    }
}
