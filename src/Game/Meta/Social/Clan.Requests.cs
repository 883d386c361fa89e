/*
 * Sends clan requests and folds the answers into the static clan state. The two Ask overloads
 * serve responses whose clan record is applied for each result: Init takes it over unless its
 * versions are outdated, then End picks the callback. Joining, invitation answers and role changes
 * call ServerConnection themselves, because there the result decides whether the record may be
 * applied. Searches, leaderboards and clan previews only hand their data to the caller. The clan
 * is updated before the caller's callback runs, so a callback can read the new state.
 */
using Game.Meta;

namespace Game;

// Joining, leaving and member actions. Failure callbacks get the server's result, or null if there was no response.
public static partial class Clan
{
    /// <summary>
    /// When GetMyClan last sent its request. Null lets the next call through at once; Clear resets
    /// it, so the next player is not held up by the previous one's interval.
    /// </summary>
    private static DateTime? _lastGetMyClanTime;

    private static AnalyticsManager Analytics => AnalyticsManager.Instance;

    /// <summary>Applies the clan in the response, whatever the result is.</summary>
    private static void Ask<TResult>(
        AbstractRequest<ClanResponse<TResult>> request,
        Action? success,
        Action<TResult?>? failure,
        Action? answered = null,
        Action? succeeded = null
    )
        where TResult : struct, Enum =>
        ServerConnection.Ask(
            request,
            answer =>
            {
                // Raises onChanged before any callback runs. An outdated record is ignored, but
                // the callbacks below still run.
                Init(answer.clan, answer.membershipVersion, true);
                // Runs for rejected requests too. The two optional callbacks stand in opposite
                // order in the overloads: an unnamed fourth argument is this one here, but
                // succeeded in the overload with an account.
                answered?.Invoke();
                End(answer.result, success, failure, succeeded);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>Also applies the account in the response.</summary>
    /// <param name="answered">Called before clan and account are updated.</param>
    private static void Ask<TResult>(
        AbstractRequest<ClanAccountResponse<TResult>> request,
        Action? success,
        Action<TResult?>? failure,
        Action? succeeded = null,
        Action? answered = null
    )
        where TResult : struct, Enum =>
        ServerConnection.Ask(
            request,
            answer =>
            {
                answered?.Invoke();
                // The clan comes before the account, as for a ClanKickEvent, so code that reacts
                // to the account finds the new membership.
                Init(answer.clan, answer.membershipVersion, true);
                Account.Instance.Init(answer.account, true);
                End(answer.result, success, failure, succeeded);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>
    /// Sends a result to exactly one side. The enum's zero value counts as success and any other
    /// value as failure, so each result type used here must have its success member at zero.
    /// </summary>
    private static void End<TResult>(
        TResult result,
        Action? success,
        Action<TResult?>? failure,
        Action? succeeded = null
    )
        where TResult : struct, Enum
    {
        if (!result.Equals(default(TResult)))
        {
            // The argument is never null here, which keeps null free to mean that no response
            // came.
            failure?.Invoke(result);
            return;
        }
        // Internal follow-up such as analytics comes before the caller's own callback.
        succeeded?.Invoke();
        success?.Invoke();
    }

    /// <summary>
    /// There is no result to check: any answer is a success, even with an empty list, and failure
    /// only means that the request got no answer.
    /// </summary>
    private static void AskForClans(
        AbstractRequest<ClansResponse> request,
        Action<ClanPreviewInfo[]>? success,
        Action? failure
    ) => ServerConnection.Ask(request, answer => success?.Invoke(answer.clans), failure);

    /// <summary>
    /// The analytics call is passed by position, so the response type decides its role: answered
    /// for a plain clan response, succeeded for one with an account.
    /// </summary>
    public static void CreateClan(
        ClanSignature signature,
        Action? success,
        Action<CreateClanRequest.ResultType?>? failure
    ) => Ask(new CreateClanRequest { Signature = signature }, success, failure, Analytics.CreateClan);

    public static void SearchClans(
        string countryCode,
        string query,
        Action<ClanPreviewInfo[]>? success,
        Action? failure
    ) => AskForClans(new SearchClansRequest { countryCode = countryCode, query = query }, success, failure);

    public static void GetClanRecommendations(
        string countryCode,
        Action<ClanPreviewInfo[]>? success,
        Action? failure
    ) => AskForClans(new GetClanRecommendationsRequest { countryCode = countryCode }, success, failure);

    public static void GetClanLeaderboard(
        string countryCode,
        Action<ClanPreviewInfo[]>? success,
        Action? failure
    ) => AskForClans(new GetClanLeaderboardRequest { countryCode = countryCode }, success, failure);

    public static void JoinClan(
        string clanId,
        Action? success,
        Action<JoinClanRequest.ResultType?>? failure
    ) =>
        ServerConnection.Ask(
            new JoinClanRequest { clanId = clanId },
            answer =>
            {
                // Both cases bring a record to apply, but only a real entry stores the clan id
                // first and is reported. For other results the current state is left alone.
                if (answer.result == JoinClanRequest.ResultType.Success)
                    Enter(answer.clan, answer.membershipVersion, Analytics.JoinClan);
                else if (answer.result == JoinClanRequest.ResultType.AlreadyInClan)
                    Init(answer.clan, answer.membershipVersion, true);
                // AlreadyInClan ends in failure, although the clan has just been updated.
                End(answer.result, success, failure);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>The clan id is stored first, so that all items of the clan count as new.</summary>
    private static void Enter(Meta.Clan? clan, uint membershipVersion, Action report)
    {
        // Take stores the id as well, but only after it has called InitItems, which is too late
        // for this purpose.
        if (clan != null)
            SerializeClanId(clan.clanInfo.clanId);
        Init(clan, membershipVersion, true);
        // Runs even if Init ignored the record, for instance because an event with a newer version
        // arrived first.
        Account.ForceOnChangedFromClan();
        report();
    }

    /// <summary>
    /// Only the result is used; the clan state stays as it is, and analytics are sent on success
    /// only.
    /// </summary>
    public static void SendClanInvite(
        string playerId,
        Action? success,
        Action<SendClanInviteRequest.ResultType?>? failure
    ) =>
        ServerConnection.Ask(
            new SendClanInviteRequest { playerId = playerId },
            answer => End(answer.result, success, failure, Analytics.SendClanInvite),
            () => failure?.Invoke(null)
        );

    public static void RespondToClanInvite(
        string clanId,
        bool accept,
        Action? success,
        Action<RespondToClanInviteRequest.ResultType?>? failure
    ) =>
        ServerConnection.Ask(
            new RespondToClanInviteRequest { clanId = clanId, accept = accept },
            answer =>
            {
                // Goes by the flag in the answer, not by the parameter. A declined invitation
                // never touches the clan.
                if (answer.accept && answer.result == RespondToClanInviteRequest.ResultType.Success)
                    Enter(answer.clan, answer.membershipVersion, Analytics.RespondClanInvite);
                else if (
                    answer.accept
                    && answer.result == RespondToClanInviteRequest.ResultType.AlreadyInClan
                )
                    Init(answer.clan, answer.membershipVersion, true);
                // If the invitation was declined, the response has no result, which counts as success.
                End(answer.result, success, failure);
                // Replaces the whole list whatever the result is. It comes after the callback, so
                // a callback that reads Invites still sees the old list.
                SetInvites(answer.invites);
            },
            () => failure?.Invoke(null)
        );

    /// <param name="ignoreLastMember">
    /// The player has confirmed that the clan will be deleted with its last member.
    /// </param>
    public static void LeaveClan(
        bool ignoreLastMember,
        Action? success,
        Action<LeaveClanRequest.ResultType?>? failure
    ) =>
        Ask(
            new LeaveClanRequest { ignoreLastMemeber = ignoreLastMember },
            success,
            failure,
            // Sent before the clan is cleared, because the analytics event contains its id.
            answered: Analytics.LeaveClan
        );

    /// <summary>
    /// Applying the answer also refreshes ClanInfo, whose member list IsClanMember searches.
    /// </summary>
    public static void KickClanMember(
        string memberId,
        Action? success,
        Action<KickClanMemberRequest.ResultType?>? failure
    ) =>
        Ask(new KickClanMemberRequest { memberId = memberId }, success, failure, () =>
            Analytics.KickClanMember(memberId)
        );

    /// <summary>
    /// Does not use Ask, which would apply a missing clan too. For example, at membership version 5
    /// an answer with version 5 and a null clan passes ShouldUpdateData, and Init would set
    /// IsEmpty.
    /// </summary>
    public static void ChangeClanMemberRank(
        string memberId,
        ClanMember.Role role,
        Action? success,
        Action<ChangeClanMemberRoleRequest.ResultType?>? failure
    ) =>
        ServerConnection.Ask(
            new ChangeClanMemberRoleRequest { memberId = memberId, role = role },
            answer =>
            {
                // If the request was rejected, the response contains no clan, and the current one must be kept.
                if (answer.result == ChangeClanMemberRoleRequest.ResultType.Success)
                    Init(answer.clan, answer.membershipVersion, true);
                End(answer.result, success, failure, () => Analytics.ChangeClanMemberRank(memberId, role));
            },
            () => failure?.Invoke(null)
        );

    /// <param name="attribute">The only property that is changed.</param>
    public static void UpdateClan(
        UpdateClanRequest.Attribute attribute,
        ClanSignature signature,
        Action? success,
        Action<UpdateClanRequest.ResultType?>? failure
    ) => Ask(new UpdateClanRequest { attribute = attribute, Signature = signature }, success, failure);

    /// <summary>Also shows progress and error messages.</summary>
    public static void UpdateClan(UpdateClanRequest.Attribute attribute, ClanSignature signature)
    {
        // The progress message stays up until one of the two callbacks hides or replaces it.
        UIManager screens = UIManager.Instance;
        screens.ShowPerformingOperationMessage();
        UpdateClan(
            attribute,
            signature,
            () =>
            {
                // Set only once the server has accepted the change, so a rejected edit does not
                // reach the settings tab.
                UI.ClanSettingsScreenTab.ClanSignature = signature;
                screens.HideDialogMessage();
            },
            result =>
            {
                if (result == null)
                    screens.ShowDisconnectMessage();
                else
                    screens.ShowErrorDuringPerformOperationMessage();
            }
        );
    }

    /// <summary>
    /// The clan is handed to the caller and not stored in ClanInfo, which holds the player's own. A
    /// missing clan and a missing response end in the same failure call.
    /// </summary>
    public static void GetClanInfo(string clanId, Action<Meta.ClanInfo>? success, Action? failure) =>
        ServerConnection.Ask(
            new GetClanInfoRequest { clanId = clanId },
            answer =>
            {
                // The clan may have been deleted since it was listed.
                if (answer.clanInfo != null)
                    success?.Invoke(answer.clanInfo);
                else
                    failure?.Invoke();
            },
            failure
        );

    /// <summary>
    /// Requests an update of the clan, which arrives as an event. Limited to one request per interval.
    /// </summary>
    public static void GetMyClan()
    {
        // The limit is inclusive: with an interval of 10, a call exactly 10 seconds after the last
        // one is dropped, and one after 10.1 seconds is sent.
        if (
            _lastGetMyClanTime is { } last
            && (Now - last).TotalSeconds <= ClansConfig.Instance.clanUpdateInterval
        )
            return;
        ServerConnection.Ask(new GetMyClanRequest(), null, null);
        // Counted from sending, so a request without a response uses up the interval too.
        _lastGetMyClanTime = Now;
    }
}
