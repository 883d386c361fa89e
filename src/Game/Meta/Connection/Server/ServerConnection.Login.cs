using Language = Game.TextsManager.Language;

namespace Game.Meta;

// Login.
public partial class ServerConnection
{
    private string _lastAuthedSocialId = "";

    /// <summary>Distinguishes the accounts of several bot clients on one device.</summary>
    private string _botDeviceIdSuffix = "";

    /// <summary>
    /// Contains the number of the bot client, or of a developer's test account. In the working directory, so that several
    /// clients of one player have accounts of their own.
    /// </summary>
    internal const string BotIdFile = "meta_bot_id.txt";

    protected override void OnOverlay()
    {
        if (_botDeviceIdSuffix.Length > 0)
            DebugHUD.ShadowLabel(32, 32, "Account Index: " + _botDeviceIdSuffix[1..]);
    }

    private void ReadBotId()
    {
        string file = BotIdFile;
        if (!File.Exists(file))
            return;
        if (int.TryParse(File.ReadAllText(file), out int id))
            _botDeviceIdSuffix = $"_{id}";
        else
            Logger.LogError($"{file} does not contain a number");
    }

    private void Authenticate()
    {
        Language language = LocalSettings.Instance.Language;
        AuthRequest request = new()
        {
            deviceId = UserUtils.DeviceId + _botDeviceIdSuffix,
            patchSha1 = DataUpdateManager.dataPatch.SavedSha1,
            language = language.ToString().ToLowerInvariant(),
            localizationPatchSha1 = GetTexts(language)?.SavedSha1 ?? "",
        };
        Send(request, answer => HandleLogin(answer, language));
        State = ConnectionState.Authing;
    }

    private static DataUpdateManager.LocalizationPatch? GetTexts(Language language) =>
        DataUpdateManager.localizationPatches.GetValueOrDefault(language);

    private void HandleLogin(AuthRequest.Response answer, Language language)
    {
        State = ConnectionState.Authed;
        if (answer.patch is { } data)
            DataUpdateManager.dataPatch.HandleNewVersion(data.sha1, data.data);
        if (answer.localizationPatch is { } texts)
            GetTexts(language)?.HandleNewVersion(texts.sha1, texts.data);
        EventConfig.Instance.InitEvent(answer.evnt);
        EventConfig.Instance.ApplySales(answer.sales);
        Game.Account.Instance.Init(answer.account, true);
        AnalyticsManager.Instance.OnLogin();
        Logger.LogFormat("WebSocket with id = {0} successfully authed", _connectionId);
        OnConnect?.Invoke();
        SocialAuth();
        RequestData[] waiting = [.. _pendingRequests];
        _pendingRequests.Clear();
        _pendingIsUseless = false;
        foreach (RequestData pending in waiting)
            Send(pending);
    }

    /// <summary>Links the account to the player's account with the publisher. Ids are never logged.</summary>
    public void SocialAuth()
    {
        string socialId = OstrelManager.SocialUserId;
        if (
            socialId.Length == 0
            || LocalSettings.Instance.IsSocialAuthBlocked
            || socialId == _lastAuthedSocialId
        )
        {
            Logger.Log("SERVERCONNECTION: Social authentication is not required");
            return;
        }
        _lastAuthedSocialId = socialId;
        Send(
            new SocialAuthRequest { socialId = socialId },
            answer =>
            {
                if (answer.result == SocialAuthRequest.ResultType.Success)
                    Logger.Log("SERVERCONNECTION: Social authentication is successful");
                else
                    SwitchToSocialAccount();
            },
            () =>
            {
                Logger.LogError("SERVERCONNECTION: Authentication is failed");
                _lastAuthedSocialId = "";
            }
        );
    }

    private void SwitchToSocialAccount()
    {
        Logger.LogWarning("SERVERCONNECTION: Authentication is paused, merge of accounts is required");
        ChooseSocialAccount(
            () =>
            {
                Logger.Log("SERVERCONNECTION: Choose server account, switch into it and reconnect");
                Game.Clan.Clear();
                Group.Instance.Clear();
                Friends.Instance.Clear();
                Reconnect();
            },
            () =>
            {
                Logger.LogError("SERVERCONNECTION: Failed to choose account");
                UIManager.Instance.OrNull()?.ShowDisconnectMessage();
            }
        );
    }

    public void ChooseSocialAccount(Action? success, Action? failure) =>
        Send(
            new ChooseSocialAccountRequest
            {
                deviceId = UserUtils.DeviceId,
                socialId = OstrelManager.SocialUserId,
            },
            _ => success?.Invoke(),
            failure
        );
}
