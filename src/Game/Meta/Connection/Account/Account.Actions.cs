using Game.Meta;

namespace Game;

// What the player does with his account: each asks the server, takes the record that it answers with, and calls back.
public partial class Account
{
    private static AnalyticsManager Analytics => AnalyticsManager.Instance;

    /// <summary>Brings a request to whoever keeps this account.</summary>
    protected virtual void Ask<T>(AbstractRequest<T> request, Action<T> answered, Action? failed)
        where T : AbstractResponse, new() => ServerConnection.Ask(request, answered, failed);

    /// <summary>The record counts whatever the result is.</summary>
    private void Ask<T>(AbstractRequest<T> request, Action? success, Action? failure)
        where T : AccountResponse, new() =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, true);
                success?.Invoke();
            },
            failure
        );

    private void AskForRewards(
        AbstractRequest<AccountRewardsResponse> request,
        Action<KitItemsListData.Reward[]>? success,
        Action? failure
    ) =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, true);
                success?.Invoke(answer.rewards);
            },
            failure
        );

    /// <summary>Without an answer the failure has no result.</summary>
    private void AskForRewards<TResult>(
        AbstractRequest<RewardsResponse<TResult>> request,
        Action<KitItemsListData.Reward[]>? success,
        Action<TResult?>? failure
    )
        where TResult : struct, Enum =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, true);
                if (answer.IsSuccess)
                    success?.Invoke(answer.rewards);
                else
                    failure?.Invoke(answer.result);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>Marks are set between the new record and the news of it.</summary>
    private void AskAndMark(
        AbstractRequest<AccountResponse> request,
        Action mark,
        Action? success,
        Action? failure
    ) =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, false);
                mark();
                Update();
                success?.Invoke();
            },
            failure
        );

    /// <summary>The record of a failure is taken, but not told.</summary>
    private void AskOrReport<TResult>(
        AbstractRequest<ResultResponse<TResult>> request,
        Action? success,
        Action<TResult>? failure,
        TResult none
    )
        where TResult : struct, Enum =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, false);
                if (answer.IsSuccess)
                {
                    Update();
                    success?.Invoke();
                    return;
                }
                Logger.LogError($"{request.GetType().Name} failed: {answer.result}");
                failure?.Invoke(answer.result);
            },
            () =>
            {
                Logger.LogError($"{request.GetType().Name} failed: (unknown reason)");
                failure?.Invoke(none);
            }
        );

    /// <summary>Who paid an old price gets the new ones.</summary>
    private void Buy<TResult>(
        AbstractRequest<PriceResponse<TResult>> request,
        string what,
        Action bought,
        Action? success,
        Action<TResult?>? failure
    )
        where TResult : struct, Enum =>
        Ask(
            request,
            answer =>
            {
                Init(answer.account, false);
                if (answer.IsSuccess)
                {
                    bought();
                    Update();
                    success?.Invoke();
                    return;
                }
                Logger.LogError($"{what} error: {answer.result}");
                TakePrices(answer.patch);
                Update();
                failure?.Invoke(answer.result);
            },
            () => failure?.Invoke(null)
        );

    private static void TakePrices(Meta.Patch? patch)
    {
        if (patch != null)
            DataUpdateManager.dataPatch.HandleNewVersion(patch.sha1, patch.data);
    }
}
