using Game.Meta;

namespace Game;

// Name, appearance, public profile, and requests for information.
public partial class Account
{
    public virtual void ChangeName(string name, Action? success, Action? failure) =>
        Ask(new ChangeNameRequest { name = PrepareName(name) }, success, failure);

    public virtual void ChangeAvatar(AvatarId avatarId, Action? success, Action? failure)
    {
        Analytics.SetAvatar(avatarId);
        AskAndMark(
            new ChangeAvatarRequest { avatarId = avatarId },
            () =>
            {
                GetAvatar(avatarId).isNew = false;
                _wasAvatarChanged = true;
            },
            success,
            failure
        );
    }

    public virtual void ChangeHeroSkin(HeroSkinId skinId, HeroId heroId, Action? success, Action? failure) =>
        AskAndMark(
            new ChangeHeroSkinRequest { skinId = skinId, heroSkinId = heroId },
            () =>
            {
                GetHeroSkin(skinId).isNew = false;
                GetHero(heroId).wasSkinChanged = true;
            },
            success,
            failure
        );

    public virtual void ChangeWeaponSkin(
        WeaponId weaponId,
        WeaponSkinId skinId,
        Action? success,
        Action? failure
    ) =>
        AskAndMark(
            new ChangeWeaponSkinRequest { weaponId = weaponId, skinId = skinId },
            () =>
            {
                GetWeaponSkin(skinId).isNew = false;
                GetWeapon(weaponId).wasSkinChanged = true;
            },
            success,
            failure
        );

    public virtual void SetHeroVanity(
        HeroId heroId,
        VanityItemId vanityItemId,
        Action? success,
        Action<SetHeroVanityRequest.ResultType?>? failure
    ) =>
        AskForResult(
            new SetHeroVanityRequest { heroId = heroId, vanityItemId = vanityItemId },
            _ => success?.Invoke(),
            failure
        );

    public virtual void ChangeDemonstratedMedals(
        MedalId medal1,
        MedalId medal2,
        MedalId medal3,
        Action? success,
        Action? failure
    ) =>
        Ask(
            new ChangeDemonstratedMedalsRequest
            {
                medal1 = medal1,
                medal2 = medal2,
                medal3 = medal3,
            },
            success,
            () =>
            {
                Logger.LogError("ChangeDemonstratedMedalsRequest failed: (unknown reason)");
                failure?.Invoke();
            }
        );

    public virtual void ChangeSelectedEmoji(
        EmojiId slot1,
        EmojiId slot2,
        EmojiId slot3,
        EmojiId slot4,
        EmojiId slot5,
        EmojiId slot6,
        Action? success,
        Action? failure
    ) =>
        AskOrReport(
            new ChangeSelectedEmojiRequest
            {
                itemIdForSlot1 = slot1,
                itemIdForSlot2 = slot2,
                itemIdForSlot3 = slot3,
                itemIdForSlot4 = slot4,
                itemIdForSlot5 = slot5,
                itemIdForSlot6 = slot6,
            },
            success,
            _ => failure?.Invoke(),
            default
        );

    public virtual void UpdateCountryCode(string countryCode, Action? success, Action? failure) =>
        Ask(new UpdateCountryCodeRequest { countryCode = countryCode }, success, failure);

    /// <summary>No callback is called for a response that is neither success nor failure.</summary>
    public virtual void GetLeaderboard(
        string countryCode,
        Action<GetLeaderboardRequest.Response>? success,
        Action? failure
    ) =>
        Ask(
            new GetLeaderboardRequest { countryCode = countryCode },
            answer =>
            {
                Init(answer.account, true);
                if (answer.result == GetLeaderboardRequest.ResultType.Success)
                    success?.Invoke(answer);
                else if (answer.result == GetLeaderboardRequest.ResultType.LeaderboardUnavailable)
                    failure?.Invoke();
            },
            failure
        );

    public virtual void GetNews(Action<News>? success, Action? failure) =>
        Ask(
            new GetNewsRequest(),
            answer =>
            {
                stored._hasNewsToRead = false;
                OnChanged?.Invoke();
                success?.Invoke(new() { posts = [.. answer.news.posts.Select(MakeNewsPost)] });
            },
            failure
        );

    private static News.NewsPost MakeNewsPost(GetNewsRequest.NewsPost post)
    {
        string link = post.buttonTextAndUrl;
        int bar = link.IndexOf('|');
        return new()
        {
            id = post.clientId,
            menuId = post.menu,
            menuToOpen = UIScreensConfig.Instance.GetScreenByStringId(post.menu)?.uiScreen,
            imageId = post.imageId,
            text = post.text,
            url = link[(bar + 1)..],
            urlButtonTextLocalized =
                bar >= 0 ? link[..bar]
                : link.Length > 0 ? TextsManager.GetText("news_url_open")
                : "",
            image = NewsConfig.Instance.GetImageByStringId(post.imageId),
        };
    }

    /// <summary>Sends a debug command. The server checks whether the player is a developer.</summary>
    public virtual void ExecDebugCmd(
        string command,
        Action<string[]>? success,
        Action<ExecDebugCmdRequest.ResultType?>? failure
    ) =>
        AskForResult(new ExecDebugCmdRequest(command), answer => success?.Invoke(answer.logRecords), failure);

    public void UpdateRegionPriorities(
        Dictionary<string, int> priorities,
        bool manual,
        Action<bool>? done = null
    ) =>
        Ask(
            new UpdateRegionPrioritiesRequest { RegionPriorities = priorities, manual = manual },
            answer =>
            {
                if (manual)
                    Init(answer.account, true);
                done?.Invoke(true);
            },
            () => done?.Invoke(false)
        );

    /// <summary>Requests the result of a match if its event has not arrived.</summary>
    public virtual void GetLostMatchResult(Action<MatchDoneEvent>? success, Action? failure) =>
        Ask(
            new GetLostMatchResultRequest(),
            answer =>
            {
                if (answer.matchResultData is not { } result)
                {
                    Logger.LogError("GetLostMatchResultRequest failed. Maybe there's no result");
                    failure?.Invoke();
                    return;
                }
                if (answer.hasAccount == 1)
                    Init(answer.newAccount, true);
                success?.Invoke(result);
            },
            () =>
            {
                Logger.LogError("GetLostMatchResultRequest failed: (unknown reason)");
                failure?.Invoke();
            }
        );

    /// <summary>No callback is called if there is no such match.</summary>
    public virtual void GetMatchReadyEventData(Action<MatchReadyEvent>? success, Action? failure) =>
        Ask(
            new GetMatchReadyDataRequest(),
            answer =>
            {
                if (answer.matchReadyEvent is { } ready)
                    success?.Invoke(ready);
                else
                    Logger.LogWarning("GetMatchReadyDataRequest has no result");
            },
            () =>
            {
                Logger.LogError("GetMatchReadyDataRequest failed: (unknown reason)");
                failure?.Invoke();
            }
        );
}
