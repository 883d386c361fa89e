namespace Game.UI;

/// <summary>A hero, weapon or ability in a list. Its image is rendered only while it is visible.</summary>
public abstract class ItemCard<T> : LegacyRow<T>
    where T : class
{
    [Authored]
    protected Picture _view = null!;

    [Authored]
    protected Canvas _alert = null!;

    [Authored]
    protected SceneObject? _lockedEffect;

    [Authored]
    private SceneObject? _unlockEffect;

    [Authored]
    private AudioClipPlayer? _unlockAudioPlayer;

    private ModelThumbnail _picture = null!;
    private double _busyUntil;

    public override bool IsBusy => Clock.Now < _busyUntil;

    private protected abstract void ShowPicture(ModelThumbnail picture, T item);

    protected override void OnWake()
    {
        base.OnWake();
        _picture = new(_view);
    }

    protected override void OnDestroyed() => _picture?.Release();

    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        UpdatePicture();
    }

    protected override void OnCanvasDisabled() => _picture.Release();

    protected void UpdatePicture()
    {
        if (CanvasEnabled && Item is { } item)
            ShowPicture(_picture, item);
    }

    /// <summary>Plays an effect, selects the item that was bought and offers to equip it.</summary>
    /// <param name="busySeconds">Seconds during which screens ignore clicks.</param>
    protected void OnSuccessfullBuy(EquipNowMessage.EquipData bought, float busySeconds = 1)
    {
        // The list may have been destroyed before the response arrived.
        if (!this.Exists())
            return;
        UiElements.Restart(_unlockEffect);
        _unlockAudioPlayer.OrNull()?.Play();
        RaiseClick();
        UIManager.Instance.ShowEquipNowMessage(bought);
        _busyUntil = Clock.Now + busySeconds;
    }
}
