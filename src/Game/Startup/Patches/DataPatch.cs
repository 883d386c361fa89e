using KNet;

namespace Game;

public static partial class DataUpdateManager
{
    /// <summary>
    /// Patches prices, levels, rules and announcements. Most sections iterate over the game's own lists and store no
    /// counts, so the order of the sections and of the catalogues is part of the format.
    /// </summary>
    public sealed class DataPatch() : AbstractPatch("patch", () => VersionsConfig.Instance.patchSha1)
    {
        internal override void Proccess(PatchStream patch)
        {
            Kits(patch);
            Weapons(patch);
            Abilities(patch);
            Heroes(patch);
            Announcements(patch);
            Offers(patch);
            Censorships(patch);
            Network(patch);
            Clans(patch);
            Quests(patch);
            Sales(patch);
        }

        private static void Kits(PatchStream patch)
        {
            foreach (KitData kit in KitsConfig.Instance.kits)
            {
                if (kit.type is KitData.Type.Soft or KitData.Type.Hard or KitData.Type.Event)
                {
                    patch.I32(ref kit.basePrice);
                    patch.I32(ref kit.salePrice);
                }
                patch.Bool(ref kit.isOneTime);
                patch.Bool(ref kit.sale);
                patch.I32(ref kit.profitMult);
                patch.Bool(ref kit.iOSSupported);
            }
        }

        private static void Weapons(PatchStream patch)
        {
            foreach (WeaponData weapon in GameDataConfig.Instance.weapons)
            {
                foreach (WeaponData.UpgradeData upgrade in weapon.upgrades)
                {
                    patch.U32(ref upgrade.softPrice);
                    patch.U32(ref upgrade.hardPrice);
                    patch.I16(ref upgrade.powerModifier);
                    patch.I16(ref upgrade.attachedWeaponPowerModifier);
                    patch.Byte(ref upgrade.minPlayerLevel);
                    patch.U32(ref upgrade.requiredShards);
                }
                foreach (WeaponData.NumericalProperty property in weapon.numericalProperties)
                {
                    patch.I16(ref property.valueMin);
                    patch.I16(ref property.valueMax);
                }
            }
        }

        private static void Abilities(PatchStream patch)
        {
            foreach (AbilityData ability in AbilitiesConfig.Instance.abilities)
            {
                patch.I32(ref ability.softPrice);
                patch.I32(ref ability.hardPrice);
                foreach (AbilityData.Upgrade upgrade in ability.upgrades)
                foreach (AbilityData.Upgrade.Level level in upgrade.levels)
                {
                    patch.I32(ref level.softPrice);
                    patch.I32(ref level.hardPrice);
                }
            }
        }

        private static void Heroes(PatchStream patch)
        {
            foreach (HeroData hero in GameDataConfig.Instance.heroes)
            foreach (HeroData.UpgradeData upgrade in hero.upgrades)
            {
                patch.U16(ref upgrade.requiredShards);
                patch.U16(ref upgrade.requiredSoftCurrency);
                patch.I16(ref upgrade.healthModifier);
                patch.I16(ref upgrade.healthUiValue);
            }
        }

        private static void Announcements(PatchStream patch)
        {
            AnnouncementsConfig config = AnnouncementsConfig.Instance;
            AnnouncementsConfig.Announcement[] old = config.announcements;
            AnnouncementsConfig.Announcement[] announcements = patch.List(
                old,
                smallest: 41,
                (ref AnnouncementsConfig.Announcement item) =>
                {
                    patch.Str(ref item.key);
                    int type = (int)item.type;
                    patch.Byte(ref type);
                    item.type = (AnnouncementsConfig.Announcement.Type)type;
                    patch.Str(ref item.subheader);
                    patch.Str(ref item.header);
                    patch.Bool(ref item.checkDate);
                    patch.Color(ref item.headerColor);
                    patch.Color(ref item.subheaderColor);
                    item.paragraphs = patch.List(
                        item.paragraphs,
                        smallest: 4,
                        (ref AnnouncementsConfig.Paragraph paragraph) =>
                        {
                            patch.Str(ref paragraph.text);
                            patch.Bool(ref paragraph.hasImage);
                            patch.Bool(ref paragraph.getImageByURL);
                            patch.Str(ref paragraph.imageURL);
                        }
                    );
                }
            );
            if (!patch.Applies)
                return;
            foreach (AnnouncementsConfig.Announcement item in announcements)
                if (item.key.Length > 0 && Array.Find(old, o => o.key == item.key) is { } same)
                    KeepPictures(same, item);
            config.announcements = announcements;
        }

        /// <summary>Keeps the sprites of the current rows; patches do not contain images.</summary>
        private static void KeepPictures(
            AnnouncementsConfig.Announcement from,
            AnnouncementsConfig.Announcement to
        )
        {
            to.backgroundSprite = from.backgroundSprite;
            for (int i = 0; i < Math.Min(from.paragraphs.Length, to.paragraphs.Length); i++)
                to.paragraphs[i].image = from.paragraphs[i].image;
        }

        private static void Offers(PatchStream patch)
        {
            foreach (OffersConfig.Offer offer in OffersConfig.Instance.offers)
            {
                patch.Bool(ref offer.enabled);
                patch.Bool(ref offer.showFullscreen);
            }
        }

        private static void Censorships(PatchStream patch)
        {
            GameConfig.Censorship[] rules = patch.List(
                GameConfig.Instance.censorships,
                smallest: 8,
                (ref GameConfig.Censorship rule) =>
                {
                    int language = (int)rule.language;
                    int type = (int)rule.type;
                    patch.I32(ref language);
                    patch.I32(ref type);
                    rule.language = (TextsManager.Language)language;
                    rule.type = (CensorshipManager.ContentType)type;
                }
            );
            if (patch.Applies)
                GameConfig.Instance.censorships = rules;
        }

        private static void Network(PatchStream patch)
        {
            NetworkConfig config = NetworkConfig.Instance;
            patch.Bool(ref config.useNewClientInterpolationDelayAlgorithm);
            patch.I32(ref config.packetSize);
            if (patch.Applies)
                config.packetSize = Math.Clamp(config.packetSize, 576, NetworkConfig.MAX_PACKET_SIZE);
            InterpolationDelaySettings delay = config.interpolationDelaySettings;
            int median = (int)delay.medianValueForImmediateRewind;
            patch.I32(ref median);
            if (patch.Applies)
                delay.medianValueForImmediateRewind = median;
            patch.I32(ref delay.minAcceptablePacketsCount);
            patch.I32(ref delay.maxAcceptablePacketsCount);
            patch.F32(ref delay.deviationCoeff);
            patch.F32(ref delay.rewindDelay);
            patch.I32(ref config.maxComfortableLatencyDeviation);
            patch.I32(ref config.maxComfortableLatencyMedian);
        }

        private static void Clans(PatchStream patch)
        {
            ClansConfig config = ClansConfig.Instance;
            patch.U16(ref config.chatHistoryMessagesCount);
            patch.F32(ref config.clubPassClanMissionRewardMult);
            patch.I32(ref config.clanUpdateInterval);
            patch.I32(ref config.clanMissionsUpdateInterval);
            patch.I32(ref config.clanMissionsUpdateTimeout);
        }

        private static void Quests(PatchStream patch)
        {
            QuestsConfig config = QuestsConfig.Instance;
            OVMListData[] lists = patch.List(config.ovmLists, smallest: 8, (ref OVMListData list) =>
            {
                patch.Id(ref list.id);
                list.ovms = patch.List(list.ovms, smallest: 8, (ref OVMListData.OVM ovm) =>
                {
                    patch.Id(ref ovm.heroId);
                    patch.F32(ref ovm.value);
                });
            });
            if (patch.Applies)
                config.ovmLists = [.. lists];
            foreach (QuestsPoolData pool in config.questsPools)
            foreach (QuestData quest in pool.quests)
            {
                int screen = (int)quest.QuestScreen;
                patch.Byte(ref screen);
                quest.QuestScreen = (UIScreens)screen;
                patch.Bool(ref quest.OpenScreen);
                KitId reward = quest.QuestRewardKit;
                patch.Id(ref reward);
                if (patch.Applies)
                    quest.questRewardKit = reward;
                patch.Bool(ref quest.getRewardFromPool);
                int target = quest.counters.Sum(counter => counter.threshold);
                patch.I32(ref target);
                if (patch.Applies)
                    quest.countersSum = target;
            }
            foreach (ClanMissionsPoolData pool in config.clanMissionsPools)
            foreach (ClanMissionData mission in pool.clanMissions)
            {
                patch.F32(ref mission.levelBonusPowFactor);
                patch.I32(ref mission.clanReward);
                patch.I32(ref mission.hardCurrencyPersonalRewardValue);
                patch.I32(ref mission.softCurrencyPersonalRewardValue);
                patch.Id(ref mission.ovmListId);
            }
            if (patch.Applies)
                config.RebuildCaches();
        }

        private static void Sales(PatchStream patch)
        {
            foreach (EventConfig.Sale sale in EventConfig.Instance.sales)
            {
                KitId[] kits = patch.List(sale.kits, smallest: 4, (ref KitId kit) => patch.Id(ref kit));
                KitId[] disabled = patch.List(sale.kitsToDisable, smallest: 4, (ref KitId kit) =>
                    patch.Id(ref kit)
                );
                if (!patch.Applies)
                    continue;
                sale.kits = kits;
                sale.kitsToDisable = disabled;
            }
        }
    }
}
