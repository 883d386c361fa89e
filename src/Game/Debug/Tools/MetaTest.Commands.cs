/*
 * Defines the commands a test run is made of, each doing one step and then passing control on.
 * Begin stores the test and its run number and calls Exec, which must end in one OnOk or OnFail,
 * directly or from a server callback. Both lead to Finish, which logs the outcome and calls
 * NextCmd, so a command that never reports back stalls the run. The cheat commands share one flow:
 * find something the account lacks, give it, then check that the account has it.
 */
using Game;
using Item = Game.KitItemsListData.Item;

namespace MetaDebug;

// The commands that tests consist of.
public sealed partial class MetaTest
{
    /// <param name="desc">Description for the log.</param>
    /// <param name="isSilent">Logs nothing on success.</param>
    private abstract class MetaTestCmd(string desc, bool isSilent = false)
    {
        protected readonly string Desc = desc;
        /// <summary>
        /// Set by Begin, so it must not be used in a constructor.
        /// </summary>
        protected MetaTest test = null!;
        /// <summary>
        /// The test's run number when this command began. A restart makes the two differ, which is
        /// how a late response is recognized.
        /// </summary>
        private int _run;

        /// <summary>False if the test run has ended or was restarted, so the response is ignored.</summary>
        private bool IsCurrent => test.Exists() && test._run == _run;

        /// <summary>
        /// The run number is stored before Exec because Exec may finish at once, and Finish
        /// compares it.
        /// </summary>
        public void Begin(MetaTest mt)
        {
            test = mt;
            _run = mt._run;
            Exec();
        }

        protected abstract void Exec();

        protected void OnOk() => Finish(isSilent ? null : $"{Desc} passed", false);

        /// <summary>
        /// Logs even for a silent command, as isSilent affects only the overload without a message.
        /// Failures are also logged in any case.
        /// </summary>
        protected void OnOk(string msgToAdd) => Finish($"{Desc} passed, {msgToAdd}", false);

        protected void OnFail() => OnFail($"{Desc} failed");

        protected void OnFail(string msg) => Finish(msg, true);

        /// <summary>
        /// A null line means success without a log entry. A failure moves on to the next command
        /// just like a success, so one failed step doesn't end the run. For an outdated response
        /// neither happens, otherwise it would advance the new run.
        /// </summary>
        private void Finish(string? line, bool isError)
        {
            if (!IsCurrent)
                return;
            if (line != null)
                test.Log(isError, line);
            test.NextCmd();
        }
    }

    /// <summary>
    /// The description doubles as the test's name. It is silent so that starting a test adds no
    /// "passed" line of its own.
    /// </summary>
    private sealed class CmdSetTestName(string name) : MetaTestCmd(name, true)
    {
        protected override void Exec()
        {
            test.StartTest(Desc);
            OnOk();
        }
    }

    private sealed class CmdEndTest() : MetaTestCmd("", true)
    {
        protected override void Exec()
        {
            test.FinishActiveTest();
            OnOk();
        }
    }

    private sealed class CmdDebugAction(string desc, string command, bool isSilent)
        : MetaTestCmd(desc, isSilent)
    {
        protected override void Exec() => ExecDebugCmd(command, OnOk, OnFail);
    }

    /// <summary>
    /// The day only labels the log line; the claim itself takes no day.
    /// </summary>
    private sealed class CmdClaimDailyReward(int day) : MetaTestCmd($"claim daily bonus ({day})")
    {
        protected override void Exec() =>
            Account.Instance.ClaimDailyReward(rewards => OnOk($"num rewards: {rewards.Length}"), OnFail);
    }

    /// <summary>Unlocks the first item of a type that the account lacks, and checks the result.</summary>
    private abstract class CmdCheatUnlock<T>(string kind, KitRewardType type, int count = 1)
        : MetaTestCmd($"cheat unlock {kind}")
        where T : struct, IId<T>
    {
        protected static Account Account => Account.Instance;
        /// <summary>
        /// Ids that could be given, in order of preference. They may include owned ids and the id
        /// 0, as Exec filters out both.
        /// </summary>
        protected abstract IEnumerable<T> Candidates { get; }
        /// <summary>
        /// Asked twice: before giving, to find something missing, and after, to prove that it
        /// arrived.
        /// </summary>
        protected abstract bool IsOwned(T id);
        /// <summary>
        /// Puts the id into the field of the item that belongs to the reward type.
        /// </summary>
        protected abstract void Write(Item item, T id);

        protected override void Exec()
        {
            // T is a struct, so finding nothing yields a default id with value 0 rather than null.
            // Real candidates must therefore not be 0, which the filter ensures.
            T id = Candidates.FirstOrDefault(id => id.value != 0 && !IsOwned(id));
            if (id.value == 0)
            {
                // Having nothing left to unlock counts as a pass, so the tests also work on an
                // account that owns everything.
                OnOk($"Cannot give any {kind} to account");
                return;
            }
            string? name = id.GetName();
            test.Log(false, $"Unlocking {kind}: {name}");
            // Equal bounds fix the amount, so the result doesn't depend on a random roll.
            Item item = new()
            {
                type = type,
                minValue = count,
                maxValue = count,
            };
            Write(item, id);
            // An accepted request isn't enough for a pass: the account must also show the item as
            // owned by the time the callback runs.
            GiveCustomItems(
                item,
                () =>
                {
                    if (IsOwned(id))
                        OnOk($"Give {kind} ({name}) succeeded");
                    else
                        OnFail($"Give {kind} ({name}) failed (no {kind} in account!)");
                },
                () => OnFail($"Failed to give custom {kind} (cheat): {name}")
            );
        }
    }

    /// <summary>
    /// The hero is given as 100 shards instead of as a whole hero, so the check passes only if that
    /// amount leads to an unlock.
    /// </summary>
    private sealed class CmdCheatUnlockHero() : CmdCheatUnlock<HeroId>("hero", KitRewardType.HeroShards, 100)
    {
        /// <summary>
        /// Leaves out heroes not flagged as new characters, which the kit inspector reports as
        /// hidden.
        /// </summary>
        protected override IEnumerable<HeroId> Candidates =>
            GameDataConfig.Instance.heroes.Where(hero => hero.isNewCharacter).Select(hero => hero.id);

        protected override bool IsOwned(HeroId id) => Account.IsHeroUnlocked(id);

        protected override void Write(Item item, HeroId id) => item.heroId = id;
    }

    private sealed class CmdCheatUnlockAvatar() : CmdCheatUnlock<AvatarId>("avatar", KitRewardType.Avatar)
    {
        protected override IEnumerable<AvatarId> Candidates =>
            AvatarConfig.Instance.avatars.Select(avatar => avatar.id);

        protected override bool IsOwned(AvatarId id) => Account.IsAvatarUnlocked(id);

        protected override void Write(Item item, AvatarId id) => item.avatarId = id;
    }

    private sealed class CmdCheatUnlockHeroSkin()
        : CmdCheatUnlock<HeroSkinId>("hero skin", KitRewardType.HeroSkin)
    {
        /// <summary>
        /// Only skins of heroes the account already has are tried, and only those with game data. A
        /// hero unlocked by an earlier command adds its skins here, so the order of commands can
        /// change which skin is picked.
        /// </summary>
        protected override IEnumerable<HeroSkinId> Candidates =>
            GameConfig
                .Instance.heroes.Where(hero => Account.IsHeroUnlocked(hero.id))
                .SelectMany(hero => hero.skins)
                .Where(skin => GameDataConfig.Instance.GetHeroSkin(skin) != null);

        protected override bool IsOwned(HeroSkinId id) => Account.IsHeroSkinUnlocked(id);

        protected override void Write(Item item, HeroSkinId id) => item.heroSkinId = id;
    }

    private sealed class CmdCheatUnlockWeaponSkin()
        : CmdCheatUnlock<WeaponSkinId>("weapon skin", KitRewardType.WeaponSkin)
    {
        /// <summary>
        /// Unlike hero skins, these don't depend on what else the account owns.
        /// </summary>
        protected override IEnumerable<WeaponSkinId> Candidates =>
            GameConfig.Instance.weaponSkins.Where(skin =>
                GameDataConfig.Instance.GetWeaponSkin(skin) != null
            );

        protected override bool IsOwned(WeaponSkinId id) => Account.IsWeaponSkinUnlocked(id);

        protected override void Write(Item item, WeaponSkinId id) => item.weaponSkinId = id;
    }

    private sealed class CmdCheatUnlockFlag() : CmdCheatUnlock<CountryCodeId>("flag", KitRewardType.Flag)
    {
        protected override IEnumerable<CountryCodeId> Candidates =>
            CountryCodes.Instance.data.Select(country => country.id);

        protected override bool IsOwned(CountryCodeId id) => Account.IsFlagUnlocked(id);

        protected override void Write(Item item, CountryCodeId id) => item.flagId = id;
    }

    /// <summary>
    /// Puts an unlocked but unused hero into the first preset and checks that the account then
    /// reports it as used.
    /// </summary>
    private sealed class CmdSetNewPresets() : MetaTestCmd("set new presets")
    {
        protected override void Exec()
        {
            Account account = Account.Instance;
            // The hero must not be in any preset yet, otherwise the check after the update would
            // pass even if nothing had changed. If every unlocked hero is already in use, the
            // command fails.
            HeroData? hero = Array.Find(GameDataConfig.Instance.heroes, hero =>
                account.IsHeroUnlocked(hero.id) && !account.IsHeroUsedInPresets(hero.id)
            );
            if (hero == null)
            {
                OnFail("Cannot find hero for Set Presets");
                return;
            }
            string? name = hero.id.GetName();
            test.Log(false, $"Setting presets with hero: {name}");
            // Replaces the first preset and keeps the others in place: A, B, C becomes H, B, C.
            // The new one takes the hero's own weapons and abilities, so its parts match. With no
            // presets the list holds just the new one.
            List<Account.Preset> presets =
            [
                new()
                {
                    heroId = hero.id,
                    primaryWeaponId = hero.firstWeapon,
                    secondaryWeaponId = hero.secondWeapon,
                    firstAbilityId = hero.firstAbility,
                    secondAbilityId = hero.secondAbility,
                },
                .. account.Presets.Skip(1),
            ];
            account.UpdatePresets(
                0,
                presets,
                () =>
                {
                    // Reads the account again instead of relying on the callback, in the same way
                    // as the cheat commands.
                    if (account.IsHeroUsedInPresets(hero.id))
                        OnOk($"Set Presets with hero {name} succeeded");
                    else
                        OnFail($"Set Presets with hero {name} failed (no hero in presets!)");
                },
                _ => OnFail($"Failed to set presets with hero: {name}")
            );
        }
    }
}
