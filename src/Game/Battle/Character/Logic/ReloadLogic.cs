using KNet;

namespace Game.CharacterLogic;

/// <summary>Refills the clip of the weapon in hand, in battle time.</summary>
public sealed class ReloadLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private float _minReloadTime = 1;

    /// <summary>0 to 1.</summary>
    [Pending("how far the reload is")]
    public float Progress => 0;

    [Pending("starts a reload")]
    public void StartReload(bool manual) { }

    [Pending("ends or cancels a reload")]
    public void FinishReload() { }

    [Pending("empties the clip and reloads")]
    public void StartReloadSuperShot() { }

    [Pending("fills the clip at once")]
    public void FinishReloadSuperShot() { }

    public struct SyncData : IRecord
    {
        public bool isReloading;
        public bool isReloadSoundPlay;
        public int reloadStartTime;
        public int reloadEndTime;
        public int autoReloadStartTime;
        public int autoReloadEndTime;

        public void List(Fields f)
        {
            f.Bool(ref isReloading);
            f.Bool(ref isReloadSoundPlay);
            if (isReloading)
            {
                f.Time(ref reloadStartTime);
                f.Time(ref reloadEndTime);
                f.Time(ref autoReloadStartTime);
                f.Time(ref autoReloadEndTime);
            }
            else if (f.Fills)
                reloadStartTime = reloadEndTime = autoReloadStartTime = autoReloadEndTime = 0;
        }
    }
}
