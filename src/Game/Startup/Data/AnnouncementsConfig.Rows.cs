/*
 * Defines the rows of the announcement list. The type decides how a row is identified: a changelog
 * by the version parsed from its subheader, the others by their key.
 */
namespace Game;

public sealed partial class AnnouncementsConfig
{
    public sealed class Announcement
    {
        public enum Type
        {
            Changelog,
            Announce,
            Sale,
        }

        public string key = "";
        public Type type;

        /// <summary>For a changelog, its version.</summary>
        public string subheader = "";
        public string header = "";
        public Sprite? backgroundSprite;
        public bool checkDate;
        public Color headerColor;
        public Color subheaderColor;
        public Paragraph[] paragraphs = [];

        /// <summary>Changelogs are identified by their version and use the default colours.</summary>
        public bool ShowKey => type != Type.Changelog;
        public bool ShowColors => ShowKey;

        /// <summary>
        /// Counts over the whole list, changelogs included, so a key that stands nowhere gives
        /// false just like a duplicate.
        /// </summary>
        public static bool UniqueKey(string key) =>
            Instance.announcements.Count(item => item.key == key) == 1;

        /// <summary>
        /// Parses the subheader anew at each call; only changelogs keep a version there.
        /// </summary>
        public VersionNumber GetVersion() => VersionNumber.Parse(subheader);
    }

    public sealed class Paragraph
    {
        public string text = "";

        /// <summary>
        /// Not serialized, so code has to set it at run time.
        /// </summary>
        [NonSerialized]
        public Action? onClick;
        public bool hasImage;
        public bool getImageByURL;
        public Sprite? image;
        public string imageURL = "";
    }
}
