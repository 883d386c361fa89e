/*
 * Drives the respawn texts, fill and colours of a card from the local player's state. Each
 * UpdateRespawnCardStatus call reads the wait and the deaths for a preset, while
 * _currentCharacterSecond and _deathCount carry over to the next call until the card is disabled.
 * SetHeroData supplies the hero and the cooldown beforehand.
 */
namespace Game.UI2;

// Respawn timer of a hero who has died.
public sealed partial class HeroCard
{
    private int cooldown;
    private int _currentCharacterSecond;
    private int _deathCount;

    /// <summary>The displayed seconds.</summary>
    public int CurrentCharacterSecond => _currentCharacterSecond;

    protected override void OnDisabled() => _currentCharacterSecond = _deathCount = 0;

    public HeroCard UpdateRespawnCardStatus(int presetIndex)
    {
        float ratio = GetRespawnCooldownRatio(presetIndex, out bool isRunning, out int secondsLeft);
        // This call also stores _deathCount, on which the choice of the shown number below
        // depends.
        bool isLonger = GetNumSecondsToAddForHeroDeaths(presetIndex) >= 1;
        if (_cooldownBack.Exists())
            _cooldownBack.Color = isLonger ? UIConfig.Instance.redColor : Color.White;
        if (!isLonger)
            _currentCharacterSecond = cooldown;
        int shown = _currentCharacterSecond;
        // Holds from 2 seconds on; in the last second a ratio above 0 makes it fail, and the
        // stored number is shown.
        if (isRunning && secondsLeft - ratio >= 1)
        {
            // Keeps the highest number seen. With cooldown 10 and time added for a death, 15 and
            // then 14 seconds left both show 15, while _respawnTime counts down.
            _currentCharacterSecond = Math.Max(_currentCharacterSecond, secondsLeft);
            shown = _deathCount < 1 ? secondsLeft : _currentCharacterSecond;
        }
        UiElements.Write(_cooldown, shown.ToString());
        UiElements.Write(_respawnTime, isRunning ? secondsLeft.ToString() : "");
        // Drains as the wait passes: 5 of 20 seconds left give a ratio of 0.75 and a fill of 0.25.
        if (_respawnFill.Exists())
            _respawnFill.FillAmount = isRunning ? 1 - ratio : 0;
        if (_button.Exists())
            _button.IsInteractable = !isRunning;
        if (!isRunning)
            SetGrey(false);
        SetColor(!isRunning);
        return this;
    }

    /// <returns>The elapsed fraction of the respawn time.</returns>
    public float GetRespawnCooldownRatio(int presetIndex, out bool isRunning, out int secondsLeft)
    {
        (isRunning, secondsLeft) = (false, 0);
        if (!HoldsHero(presetIndex))
            return 0;
        LocalPlayerState state = LocalPlayerState.Instance!;
        // Converted to seconds. A rest of 0.2 is rounded up below, so secondsLeft is at least 1
        // while the timer runs.
        float wait = state.GetWaitTimeForPresetMs(presetIndex) / 1000f;
        if (wait <= 0)
            return 0;
        (isRunning, secondsLeft) = (true, (int)MathF.Ceiling(wait));
        // The base time plus the added seconds for each death, such as 10 + 2 * 5 = 20.
        float whole =
            HeroData!.GetHeroRespawnCooldown(Account.Instance.GetHeroLevel(HeroData.id))
            + state.GetDeathCountForPreset(presetIndex)
                * GameplayConfig.Instance.NumRespawnSecondsToAddOnDeath;
        return whole > 0 ? 1 - wait / whole : 0;
    }

    public int GetNumSecondsToAddForHeroDeaths(int presetIndex)
    {
        if (!HoldsHero(presetIndex))
            return 0;
        _deathCount = LocalPlayerState.Instance!.GetDeathCountForPreset(presetIndex);
        return GameplayConfig.Instance.NumRespawnSecondsToAddOnDeath * _deathCount;
    }

    /// <summary>
    /// Also false for a card without a hero. Both callers check it before they touch
    /// LocalPlayerState, which has to exist from then on.
    /// </summary>
    private bool HoldsHero(int presetIndex) =>
        HeroData != null && Account.Instance.GetPresetHero(presetIndex) == HeroData.id;
}
