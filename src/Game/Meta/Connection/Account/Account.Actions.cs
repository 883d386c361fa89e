/*
 * Sends account requests and turns the answers into a changed account and a callback. The helpers
 * all end in the virtual Ask, which passes the request to ServerConnection. They call Init before
 * anything else, so callbacks read the new state, and differ in when Update runs and in how a
 * refusal is reported. Helpers that pass false to Init must call Update themselves once their own
 * changes are made.
 */
using Game.Meta;

namespace Game;

// Actions on the account: each sends a request, applies the record in the response and calls back.
public partial class Account
{
    private static AnalyticsManager Analytics => AnalyticsManager.Instance;

    /// <summary>Sends a request to the meta server, or in offline mode to its replacement on this device.</summary>
    protected virtual void Ask<T>(AbstractRequest<T> request, Action<T> answered, Action? failed)
        where T : AbstractResponse, new() => ServerConnection.Ask(request, answered, failed);

    /// <summary>Applies the record in the response, whatever the result is.</summary>
    private void Ask<T>(AbstractRequest<T> request, Action? success, Action? failure)
        where T : AccountResponse, new() =>
        Ask(
            request,
            answer =>
            {
                // Init ignores a record that is older than the one held for the same player;
                // success is called even then.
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

    /// <summary>If there is no response, the failure callback gets null.</summary>
    private void AskForResult<TResponse, TResult>(
        AbstractRequest<TResponse> request,
        Action<TResponse> succeeded,
        Action<TResult?>? failure
    )
        where TResponse : ResultResponse<TResult>, new()
        where TResult : struct, Enum =>
        Ask(
            request,
            answer =>
            {
                // Applied before the result is checked, so a refused request also brings the
                // account up to date and raises the change event.
                Init(answer.account, true);
                if (answer.IsSuccess)
                    succeeded(answer);
                else
                    failure?.Invoke(answer.result);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>
    /// Rewards are read only from a successful answer; a refusal goes to the failure callback with
    /// its result.
    /// </summary>
    private void AskForRewards<TResult>(
        AbstractRequest<RewardsResponse<TResult>> request,
        Action<KitItemsListData.Reward[]>? success,
        Action<TResult?>? failure
    )
        where TResult : struct, Enum =>
        AskForResult(request, answer => success?.Invoke(answer.rewards), failure);

    /// <summary>Sets flags after the record was applied, but before <see cref="OnChanged"/> is raised.</summary>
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
                // Init replaces items such as weapons and heroes with new objects. A flag set
                // before it would be lost with the old object, so mark has to run afterwards and
                // look its item up again.
                Init(answer.account, false);
                mark();
                // Comes after mark, so that the flags are part of what is saved and listeners
                // already see them.
                Update();
                success?.Invoke();
            },
            failure
        );

    /// <summary>After a failure the record is applied without raising <see cref="OnChanged"/>.</summary>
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
                // Update is held back until the result is known.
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
                // This callback can't take null, so the caller supplies the value to report when
                // there is no response.
                failure?.Invoke(none);
            }
        );

    /// <summary>If the price was outdated, applies the current prices from the response.</summary>
    private void Buy<TResponse, TResult>(
        AbstractRequest<TResponse> request,
        string what,
        Action<TResponse> bought,
        Action<TResponse>? success,
        Action<TResult?>? failure
    )
        where TResponse : PriceResponse<TResult>, new()
        where TResult : struct, Enum =>
        Ask(
            request,
            answer =>
            {
                // No Update yet: the purchase flags or the new prices have to be in place first.
                Init(answer.account, false);
                if (answer.IsSuccess)
                {
                    // Runs between Init and Update, so that what it marks belongs to the new items
                    // and is visible to listeners.
                    bought(answer);
                    Update();
                    success?.Invoke(answer);
                    return;
                }
                Logger.LogError($"{what} error: {answer.result}");
                // Done for any refusal that carries a patch, whatever the result is. Prices come
                // before Update, so that screens redrawn by the change event can show the current
                // ones.
                TakePrices(answer.patch);
                Update();
                failure?.Invoke(answer.result);
            },
            () => failure?.Invoke(null)
        );

    /// <summary>
    /// For purchases whose callbacks don't need the response. The null check on success moves into
    /// the lambda, so it may still be null.
    /// </summary>
    private void Buy<TResult>(
        AbstractRequest<PriceResponse<TResult>> request,
        string what,
        Action bought,
        Action? success,
        Action<TResult?>? failure
    )
        where TResult : struct, Enum => Buy(request, what, _ => bought(), _ => success?.Invoke(), failure);

    /// <summary>
    /// Without a patch in the response the prices stay as they are.
    /// </summary>
    private static void TakePrices(Meta.Patch? patch)
    {
        if (patch != null)
            DataUpdateManager.dataPatch.HandleNewVersion(patch.sha1, patch.data);
    }
}
