namespace Game.CharacterLogic;

/// <summary>The sound of a hit taken.</summary>
public sealed class AudioLogic : AbstractLogic
{
    [Authored]
    private AudioClipPlayer? _onBulletCatchTemplate;
}
