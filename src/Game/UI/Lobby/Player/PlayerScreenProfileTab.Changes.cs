namespace Game.UI2;

// Changing avatar, name and country.
public sealed partial class PlayerScreenProfileTab
{
    private void ShowAvatars(Account account)
    {
        foreach (
            AvatarData avatar in AvatarConfig.Instance.avatars.OrderByDescending(avatar =>
                account.IsAvatarUnlocked(avatar.id)
            )
        )
        {
            PlayerScreenAvatar entry = _avatarPool.GetItem(_avatarScroll);
            entry.Object.Index = int.MaxValue;
            _avatarsPoolList.Add(entry);
            entry.SetData(avatar, ChangeAvatar);
        }
    }

    private void ShowCountries(Account account)
    {
        foreach (
            CountryCodes.LocalizationData country in CountryCodes
                .Instance.data.OrderByDescending(country => account.IsFlagUnlocked(country.code))
                .ThenBy(country => country.code != CountryCodes.Neutral)
                .ThenBy(SortedName, StringComparer.OrdinalIgnoreCase)
        )
        {
            PlayerScreenCountry row = _countryPool.GetItem(_countryScroll);
            row.Object.Index = int.MaxValue;
            _countryPoolList.Add(row);
            row.SetData(country, ChangeCountry);
        }
    }

    /// <summary>Replaces accented capitals for sorting, because the program runs without culture data.</summary>
    private static string SortedName(CountryCodes.LocalizationData country) =>
        (TextsManager.GetText(country, TextsManager.CurrentLanguage) ?? "")
            .Replace('Ö', 'O')
            .Replace('É', 'E');

    [CalledByContent]
    public void ChangeAvatarClicked() => OpenPopup(0);

    [CalledByContent]
    public void EditNameClicked()
    {
        _nameInput.text = Account.Instance.Name;
        OpenPopup(1);
        _nameInput.ActivateInputField();
    }

    [CalledByContent]
    public void ChangeCountryClicked() => OpenPopup(2);

    private void OpenPopup(int index)
    {
        ClosePopup();
        _currentPopup = _popups[index];
        _currentPopup.IsActive = true;
    }

    public bool IsPopupOpen => _currentPopup != null;

    public void ClosePopup()
    {
        UiElements.Show(_currentPopup, false);
        _currentPopup = null;
        _alarmText.IsActive = false;
        OnClickInputField();
    }

    /// <summary>A name that was too short is red until the player corrects it.</summary>
    public void OnClickInputField() => _nameInput.textComponent!.Color = _nameColor;

    public void UpdatePlayerData()
    {
        ClosePopup();
        ShowPlayer(Account.Instance);
    }

    public void OnUpdateName()
    {
        string name = _nameInput.text.Trim();
        if (name == Account.Instance.Name)
            ClosePopup();
        else if (name.Length < LeastName)
        {
            _alarmText.IsActive = true;
            _nameInput.textComponent!.Color = new(1, 0, 0);
        }
        else
            Account.Instance.ChangeName(name, UpdatePlayerData, ClosePopup);
    }

    private void ChangeAvatar(AvatarId id)
    {
        if (id == Account.Instance.AvatarCurrent)
            ClosePopup();
        else
        {
            Report(false, VanityItemType.Avatar, Account.Instance.AvatarCurrent.GetName());
            Account.Instance.ChangeAvatar(
                id,
                () =>
                {
                    UpdatePlayerData();
                    Report(true, VanityItemType.Avatar, id.GetName());
                },
                ClosePopup
            );
        }
    }

    private void ChangeCountry(CountryCodes.LocalizationData country)
    {
        if (country.code == Account.Instance.CountryCode)
            ClosePopup();
        else
        {
            Report(false, VanityItemType.Flag, Account.Instance.CountryCode);
            Account.Instance.UpdateCountryCode(
                country.code,
                () =>
                {
                    UpdatePlayerData();
                    Report(true, VanityItemType.Flag, country.code);
                },
                ClosePopup
            );
        }
    }

    private static void Report(bool equip, VanityItemType type, string? name) =>
        DevToDevManager.Instance.AddVanityActionMetric(equip, type, name ?? "", default);
}
