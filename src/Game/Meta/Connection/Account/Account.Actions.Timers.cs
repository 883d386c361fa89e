/*
 * Tells the server that something happened on the device or that a timer ran out, and takes over
 * the account record that comes back. The notifying methods only choose a type and an argument;
 * UpdateAccountByEvent builds the request and decides whether the returned record is applied.
 * Quest refresh takes its own path: UpdateQuestsIfNeeded checks a running flag, a pause and
 * ShouldUpdateQuests, and only then calls UpdateQuests. The flag and the pause together keep
 * frequent calls from flooding the server.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Encodings.Web;
using Game.Meta;

namespace Game;

// Notifies the server about events and expired timers.
public partial class Account
{
    private static readonly TimeSpan QuestsUpdatePause = TimeSpan.FromSeconds(25);

    /// <summary>Earliest time of the next refresh, in the device's local time.</summary>
    private DateTime nextUpdateQuestsTime = Clock.Local.DateTime;
    /// <summary>
    /// True from the start of a refresh until one of its callbacks has run, so a second refresh
    /// can't start in between.
    /// </summary>
    private bool _updatingQuests;

    /// <param name="data">Called with the code in the server's response.</param>
    public virtual void UpdateAccountByEvent(
        AccountTimerType type,
        string arg,
        Action? success,
        Action? failure,
        Action<string>? data = null
    ) =>
        Ask(
            new UpdateAccountByTimerRequest(type, arg),
            answer =>
            {
                // For these two types the record in the answer is not applied, but the callbacks
                // below still run.
                if (
                    type is not (AccountTimerType.ResendMatchReadyEvent or AccountTimerType.SendVideoAdNotify)
                )
                    Init(answer.account, true);
                // Both callbacks come after Init, so they read the new state; success runs before
                // data.
                success?.Invoke();
                data?.Invoke(answer.code);
            },
            failure
        );

    public virtual void UpdateAccountByTimer(AccountTimerType type, Action? success, Action? failure) =>
        UpdateAccountByEvent(type, "", success, failure);

    public virtual void SetTutorialSceneFinished(Action? success, Action? failure) =>
        UpdateAccountByTimer(AccountTimerType.TutorialSceneFinished, success, failure);

    /// <param name="custom">True for the game's own rating dialog, false for the system's.</param>
    public void PrepareToShowRateUs(bool custom, Action? done, Action? failed) =>
        UpdateAccountByEvent(
            custom ? AccountTimerType.RateUsCustom : AccountTimerType.RateUs,
            "android",
            done,
            failed
        );

    public virtual void SendVideoAdItemNotificationReceived(string id, Action? success, Action? failure) =>
        UpdateAccountByEvent(AccountTimerType.VideoAdItemNotificationReceived, id, success, failure);

    /// <param name="success">Called with true if there is a notification.</param>
    public virtual void CheckForVideoAdNotifications(Action<bool>? success, Action? failure) =>
        UpdateAccountByEvent(AccountTimerType.SendVideoAdNotify, "", null, failure, code =>
            success?.Invoke(code != "no_data")
        );

    public virtual void SetShopSlotData(
        IReadOnlyDictionary<string, string> slots,
        Action? success,
        Action? failure
    ) => UpdateAccountByEvent(AccountTimerType.SetShopSlots, PackShopSlots(slots), success, failure);

    /// <summary>
    /// Builds JSON with two parallel arrays, compresses it with gzip and encodes the bytes as
    /// Base64. A slot "a" with value "1" becomes { "ids": ["a"], "values": ["1"] } before packing;
    /// no slots give two empty arrays.
    /// </summary>
    internal static string PackShopSlots(IReadOnlyDictionary<string, string> slots)
    {
        string text = $"{{ \"ids\": [{Quote(slots.Keys)}], \"values\": [{Quote(slots.Values)}] }}";
        using MemoryStream packed = new();
        // The stream has to be closed before ToArray, because gzip writes its last block and
        // checksum only then. That is why this using has its own scope.
        using (GZipStream zip = new(packed, CompressionLevel.Optimal))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());

        // Escapes only what JSON requires, so that ordinary text is not changed.
        static string Quote(IEnumerable<string> texts) =>
            string.Join(
                ',',
                texts.Select(item => $"\"{JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(item)}\"")
            );
    }

    /// <summary>True if quests have expired. During the tutorial only tutorial quests are considered.</summary>
    public bool ShouldUpdateQuests()
    {
        DateTime now = Clock.Local.DateTime;
        bool isTutorialOver = CheckQuestPoolStateForQuestsUpdate(
            TutorialConfig.Instance.UnlockRegularQuestsAfterPool,
            TutorialConfig.QuestState.RewardTaken
        );
        // A group that ends exactly now has not expired yet, and an account without groups needs
        // no refresh.
        return stored._questGroups.Exists(group =>
            group.finishTimestamp < now
            && (isTutorialOver || group.period == QuestsPoolData.QuestPeriod.Tutorial)
        );
    }

    public void UpdateQuestsIfNeeded(Action? updated)
    {
        if (_updatingQuests || nextUpdateQuestsTime > Clock.Local.DateTime || !ShouldUpdateQuests())
            return;
        // Set before the request, since a callback that ran during the call would clear the flag
        // too early and leave it set afterwards.
        _updatingQuests = true;
        // The pause counts from the start and also holds after a failure: a refresh begun at
        // 12:00:00 that fails at 12:00:03 can be repeated from 12:00:25.
        nextUpdateQuestsTime = Clock.Local.DateTime + QuestsUpdatePause;
        UIManager.Instance.OrNull()?.ShowPerformingOperationMessage();
        UpdateQuests(
            () =>
            {
                // Runs first, so that the callback finds the message hidden and the flag cleared.
                // After a failure the callback is not called.
                Finish();
                updated?.Invoke();
            },
            Finish
        );

        void Finish()
        {
            _updatingQuests = false;
            UIManager.Instance.OrNull()?.HideDialogMessage();
        }
    }
}
