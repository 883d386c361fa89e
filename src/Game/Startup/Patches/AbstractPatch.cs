using System.IO.Compression;

namespace Game;

public static partial class DataUpdateManager
{
    /// <summary>A patch that is stored as received and applied again at each start.</summary>
    public abstract class AbstractPatch
    {
        public const int FORMAT_VERSION = 20;

        /// <summary>Upper limit against corrupt or hostile data; real patches are much smaller.</summary>
        private const int MaxSize = 64 << 20;

        private readonly string _name;
        private readonly Func<string> _defaultSha1;

        protected AbstractPatch(string name, Func<string> defaultSha1)
        {
            _name = name;
            _defaultSha1 = defaultSha1;
        }

        private string PREFS_GAME_VERSION => $"PREFS_GAME_VERSION_{_name}_{FORMAT_VERSION}";
        private string PREFS_PATCH_SHA1 => $"PREFS_SHA1_{_name}_{FORMAT_VERSION}";
        private string SavePath => Path.Combine(Files.Data, _name + ".bin");

        public bool IsSaved => Prefs.Has(PREFS_GAME_VERSION);

        public string SavedGameVersion
        {
            get => Prefs.GetString(PREFS_GAME_VERSION);
            set
            {
                Prefs.Set(PREFS_GAME_VERSION, value);
                Prefs.Save();
            }
        }

        /// <summary>Hash of the stored patch, which is reported to the server.</summary>
        public string SavedSha1
        {
            get =>
                SavedGameVersion == VersionsConfig.gameVersion && File.Exists(SavePath)
                    ? Prefs.GetString(PREFS_PATCH_SHA1, _defaultSha1())
                    : _defaultSha1();
            set
            {
                Prefs.Set(PREFS_PATCH_SHA1, value);
                Prefs.Save();
            }
        }

        public void TryApplySave()
        {
            if (
                !IsSaved
                || !VersionsConfig.Instance.readSavedPatchFileOnClient
                || SavedGameVersion != VersionsConfig.gameVersion
                || !File.Exists(SavePath)
            )
                return;
            Logger.LogFormat("Saved {0} patch exists! Reading...", _name);
            try
            {
                byte[] bytes = File.ReadAllBytes(SavePath);
                Logger.LogFormat("Successfully read {0} bytes of saved {1} patch!", bytes.Length, _name);
                if (!ApplyPatch(bytes))
                    Forget();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Logger.LogException(e);
            }
        }

        /// <summary>
        /// Applies and stores a patch from the server. An invalid patch changes nothing, and the server will send it
        /// again.
        /// </summary>
        /// <param name="patchSha1">Chosen by the server. It is only stored and reported back.</param>
        public void HandleNewVersion(string patchSha1, byte[] patch)
        {
            if (!ApplyPatch(patch))
                return;
            Logger.LogFormat("Saving {0} bytes {1} patch...", patch.Length, _name);
            try
            {
                File.WriteAllBytes(SavePath + ".new", patch);
                File.Move(SavePath + ".new", SavePath, true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Logger.LogException(e);
                return;
            }
            SavedGameVersion = VersionsConfig.gameVersion;
            SavedSha1 = patchSha1;
            Logger.LogFormat("Successfully saved {0} patch!", _name);
        }

        /// <summary>Creates a patch from the current game data.</summary>
        public byte[] Create()
        {
            MemoryStream packed = new();
            using (GZipStream gzip = new(packed, CompressionLevel.SmallestSize))
                Proccess(new PatchStream(gzip));
            return packed.ToArray();
        }

        internal abstract void Proccess(PatchStream patch);

        /// <summary>Validates the whole patch before applying any of it.</summary>
        internal bool ApplyPatch(byte[] patch)
        {
            Logger.LogFormat("Applying {0} patch...", _name);
            try
            {
                byte[] body = Unpack(patch);
                Proccess(new PatchStream(body, applies: false));
                Proccess(new PatchStream(body, applies: true));
            }
            // FormatException is thrown for a malformed string length.
            catch (Exception e)
                when (e is IOException or InvalidDataException or ArgumentException or FormatException)
            {
                Logger.LogException(e);
                Logger.LogErrorFormat("Error in applying patch {0}", _name);
                return false;
            }
            Logger.LogFormat("Successfully applied {0} patch!", _name);
            return true;
        }

        private void Forget()
        {
            Prefs.Delete(PREFS_GAME_VERSION);
            Prefs.Delete(PREFS_PATCH_SHA1);
            Prefs.Save();
        }

        private static byte[] Unpack(byte[] patch)
        {
            using GZipStream gzip = new(new MemoryStream(patch), CompressionMode.Decompress);
            MemoryStream body = new();
            byte[] part = new byte[81920];
            for (int read; (read = gzip.Read(part)) > 0; )
            {
                if (body.Length + read > MaxSize)
                    throw new InvalidDataException("The patch is too large");
                body.Write(part, 0, read);
            }
            return body.ToArray();
        }
    }
}
