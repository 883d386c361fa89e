/*
 * Picks one announcement at a time and records it on the device so that it is not picked again.
 * TryToGetAnnouncement tries the newest suitable changelog first, then news, then active sales.
 * Changelogs are remembered by version in LocalSettings, the others by key in Prefs, which is why
 * Check reports repeated keys.
 */
namespace Game;

/// <summary>Announcements shown in the lobby at start: changelogs, news and sales.</summary>
public sealed partial class AnnouncementsConfig : ConfigSingleton<AnnouncementsConfig>, IChecked
{
    [Authored]
    private Color _headerDefaultColor = Color.White;

    [Authored]
    private Color _subheaderDefaultColor = Color.White;

    public Announcement[] announcements = [];

    public Color HeaderDefaultColor => _headerDefaultColor;
    public Color SubheaderDefaultColor => _subheaderDefaultColor;

    /// <summary>
    /// Yields one message per affected row, so two news items with the same key give two messages.
    /// </summary>
    public IEnumerable<string> Check() =>
        announcements
            .Where(item => item.ShowKey && !Announcement.UniqueKey(item.key))
            .Select(item => $"the key '{item.key}' stands twice: only one of the two would be shown");

    /// <summary>
    /// Only creates the row with the default colours; the caller has to add it to the list.
    /// </summary>
    public Announcement AddNewAnnounce() =>
        new() { headerColor = _headerDefaultColor, subheaderColor = _subheaderDefaultColor };

    /// <summary>In the order of the list; changelogs newest first.</summary>
    public List<Announcement> GetAnnouncements(Announcement.Type type)
    {
        IEnumerable<Announcement> found = announcements.Where(item => item.type == type);
        return type == Announcement.Type.Changelog
            ? [.. found.OrderByDescending(item => item.GetVersion())]
            : [.. found];
    }

    /// <summary>Returns the announcement to show now and marks it as shown.</summary>
    public Announcement? TryToGetAnnouncement()
    {
        VersionNumber own = VersionNumber.Parse(App.Version);
        // The list is sorted newest first, so the first match is the newest one allowed: with app
        // version 1.5 and changelogs 1.6, 1.4 and 1.3, it is 1.4.
        Announcement? newest = GetAnnouncements(Announcement.Type.Changelog)
            .Find(item =>
                item.GetVersion().CompareTo(own) <= 0 && item.GetVersion().CompareTo(VersionNumber.None) > 0
            );
        if (newest != null && newest.GetVersion().ToString() != LocalSettings.Instance.LastShownChangelog)
        {
            LocalSettings.Instance.LastShownChangelog = newest.GetVersion().ToString();
            return newest;
        }
        // Find stops at the first row that ShowAnnouncement accepts and thereby marks, so later
        // rows stay available for the next call. For sales the active check comes first, or an
        // inactive sale would be marked without being shown.
        return GetAnnouncements(Announcement.Type.Announce).Find(ShowAnnouncement)
            ?? GetAnnouncements(Announcement.Type.Sale)
                .Find(item =>
                    Array.Exists(EventConfig.Instance.sales, sale => sale.id == item.key && sale.isActive)
                    && ShowAnnouncement(item)
                );
    }

    /// <summary>Returns true only the first time for each key on this device.</summary>
    public static bool ShowAnnouncement(Announcement announcement)
    {
        string key = "announce_key_" + announcement.key;
        if (Prefs.Has(key))
            return false;
        // Returns before the key is stored, so a row rejected here is not marked as shown.
        if (
            announcement is { type: Announcement.Type.Announce, checkDate: true }
            && EventConfig.Instance.IsEventEnded
        )
            return false;
        // Only the presence of the key is tested above, not its value.
        Prefs.Set(key, 0);
        return true;
    }
}
