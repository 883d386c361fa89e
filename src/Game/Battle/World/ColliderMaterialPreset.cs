namespace Game;

/// <summary>How a surface shows bullet hits.</summary>
[Folder("surfaces")]
public sealed class ColliderMaterialPreset : Asset
{
    public List<BulletHitEffect> bulletHitEffects = [];

    public sealed class BulletHitEffect
    {
        /// <summary>Its limits of speed are drawn along the surface's normal.</summary>
        public Emitter? effectTemplate;
        public int particlesCount = 4;

        /// <summary>Heard once a particle: what is to be heard once has an effect of one particle.</summary>
        public AudioClipPlayer? audioPlayer;

        /// <summary>The one instance of the template in this level.</summary>
        [NonSerialized]
        public Emitter? effectInstance;
    }
}
