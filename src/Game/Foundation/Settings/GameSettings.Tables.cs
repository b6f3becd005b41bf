namespace Game;

/// <summary>Where the texts and tables lie, and the order in which they load.</summary>
public partial class GameSettings
{
    public DynamicTextAsset
        m_HangWidgetTable = new("tables/HangWidget.csv"),
        m_HangWidgetGroupTable = new("tables/HangWidgetGroup.csv"),
        m_SkinTable = new("tables/Skin.csv"),
        m_BodyTable = new("tables/Body.csv"),
        m_GoodsTable = new("tables/Goods.csv"),
        m_ChatAreaChannelTable = new("tables/ChatAreaChannel.csv"),
        m_GroupBuyPackInfoTable = new("tables/GroupBuyPackInfo.csv"),
        m_BattleRoyaleGradesTable = new("tables/BattleRoyaleGrades.csv"),
        m_ShareTipsTable = new("tables/ShareTips.csv"),
        m_NotificationLocalTable = new("tables/NotificationLocal.csv"),
        m_HelpDescriptionTable = new("tables/HelpDescription.csv"),
        m_BodyStoreTable = new("tables/BodyStore.csv"),
        m_RandomNameTable = new("tables/RandomName.csv"),
        m_ErrorTable = new("tables/Error.csv"),
        m_GradeTable = new("tables/Grade.csv"),
        m_GradeMappingTable = new("tables/GradeMapping.csv"),
        m_GradeMappingBattleRoyaleTable = new("tables/GradeMappingBattleRoyale.csv"),
        m_RegionMap = new("tables/RegionMap.csv"),
        m_BulletScreenTable = new("tables/BulletScreen.csv"),
        m_SensitiveWords = new("tables/SensitiveWords.csv"),
        m_GuideTable = new("tables/Guide.csv"),
        m_BoxTable = new("tables/Box.csv"),
        m_DropItemTable = new("tables/DropItem.csv"),
        m_MedalTable = new("tables/Medal.csv"),
        m_LotteryTable = new("tables/Lottery.csv"),
        m_TeamBattleLotteryTable = new("tables/TeamBattleLottery.csv"),
        m_StoreTable = new("tables/Store.csv"),
        m_AIConfigTable = new("tables/AIConfig.csv"),
        m_TeamLocalTable = new("tables/TeamLocal.csv"),
        m_VipConfigTable = new("tables/VipConfig.csv"),
        m_LoginAwardTable = new("tables/LoginAward.csv"),
        m_WordBeanTable = new("tables/WordBean.csv"),
        m_ProvincesTable = new("tables/Provinces.csv"),
        m_AdBlockVocabularyTable = new("tables/AdBlockVocabulary.csv"),
        m_AccelarateFXTable = new("tables/AccelarateFX.csv"),
        m_PlayModeTable = new("tables/PlayMode.csv"),
        m_SkillTable = new("tables/Skill.csv"),
        m_FlyBeanTypeConfigTable = new("tables/FlyBeanTypeConfig.csv"),
        m_DecorationTable = new("tables/Decoration.csv"),
        m_OrnamentGroupTable = new("tables/OrnamentGroup.csv"),
        m_ResidenceTable = new("tables/Residence.csv"),
        m_ResidenceAwardTable = new("tables/ResidenceAward.csv"),
        m_LuckyToyTable = new("tables/LuckyToy.csv"),
        m_ObtainChannelTable = new("tables/ObtainChannel.csv"),
        m_ObtainChannelItemTable = new("tables/ObtainChannelItem.csv"),
        m_DecorationComposeTable = new("tables/DecorationCompose.csv"),
        m_GradeActivityTable = new("tables/GradeActivity.csv"),
        m_SkillPreviewTable = new("tables/SkillPreview.csv"),
        m_HangWidgetStoreTable = new("tables/HangWidgetStore.csv"),
        m_TailPipeTable = new("tables/TailPipe.csv"),
        m_WingsTable = new("tables/Wings.csv"),
        m_AccelerateEffTable = new("tables/AccelerateEff.csv"),
        m_EvolutionTable = new("tables/Evolution.csv"),
        m_HeadBoxTable = new("tables/HeadBox.csv"),
        m_GrassTable = new("tables/Grass.csv"),
        m_TeamplayStoneTable = new("tables/TeamplayStone.csv"),
        m_BioGrassTable = new("tables/BioGrass.csv"),
        m_GemBattleGrassTable = new("tables/GemBattleGrass.csv"),
        m_BoxLockTable = new("tables/BoxLock.csv"),
        m_BubbleBoxTable = new("tables/BubbleBox.csv"),
        m_UnionTable = new("tables/Union.csv"),
        m_UnionJobTable = new("tables/UnionJob.csv"),
        m_UnionMatchTable = new("tables/UnionMatch.csv"),
        m_UnionMatchAwardTable = new("tables/UnionMatchAward.csv"),
        m_SkinActivityTable = new("tables/SkinActivity.csv"),
        m_ClothActivityTable = new("tables/ClothActivity.csv"),
        m_GiftTable = new("tables/Gift.csv"),
        m_GiftAwardTable = new("tables/GiftAward.csv"),
        m_GiftLevelTable = new("tables/GiftLevel.csv"),
        m_DogAward = new("tables/DogAward.csv"),
        m_DogDailyAward = new("tables/DogDailyAward.csv"),
        m_ProvinceTable = new("tables/Province.csv"),
        m_ActivityLobby = new("tables/ActivityLobby.csv"),
        m_CumulationRecharge = new("tables/CumulationRecharge.csv"),
        m_ResourcePrefab = new("tables/ResourcePrefab.csv"),
        m_FirstRechargeSpeak = new("tables/FirstRechargeSpeak.csv"),
        m_GroupBuyTable = new("tables/GroupBuy.csv"),
        m_TimeLimitedTask = new("tables/TimeLimitedTask.csv"),
        m_PendantActivityTable = new("tables/PendantActivity.csv"),
        m_ClothStoreTable = new("tables/ClothStore.csv"),
        m_DressLevelTable = new("tables/DressLevel.csv"),
        m_ReportClickEventTable = new("tables/ReportClickEvent.csv"),
        m_SpecialTextTable = new("tables/SpecialText.csv"),
        m_SkinEvolutionActivitysTable = new("tables/SkinEvolutionActivitys.csv"),
        m_DressLevelGuideTable = new("tables/DressLevelGuide.csv"),
        m_FriendshipIconInfoTable = new("tables/FriendshipIconInfo.csv"),
        m_FriendshipActionInfoTable = new("tables/FriendshipActionInfo.csv"),
        m_FurnitureInfoTable = new("tables/FurnitureInfo.csv"),
        m_FurnitureGroupInfoTable = new("tables/FurnitureGroupInfo.csv"),
        m_GiftGivingAwardInfoTable = new("tables/GiftGivingAwardInfo.csv"),
        m_ClothStoreTypeFilterTable = new("tables/ClothStoreTypeFilter.csv"),
        m_HomelandGradesInfoTable = new("tables/HomelandGradesInfo.csv"),
        m_HomelandPlantationSulpture = new("tables/HomelandPlantationSulpture.csv"),
        m_HomelandPlantation = new("tables/HomelandPlantation.csv"),
        m_HomeLandShop = new("tables/HomeLandShop.csv"),
        m_HomelandPlantExpand = new("tables/HomelandPlantExpand.csv"),
        m_HomelandExpand = new("tables/HomelandExpand.csv"),
        m_HomelandRecommendData = new("tables/HomelandRecommendData.csv"),
        m_DoubleSevenTable = new("tables/DoubleSeven.csv"),
        m_HomelandActionTable = new("tables/HomelandAction.csv"),
        m_SingleFreeAIConfigTable = new("tables/SingleFreeAIConfig.csv"),
        m_RoyaleTaskTable = new("tables/RoyaleTask.csv"),
        m_SkinResaleActivityTable = new("tables/SkinResaleActivity.csv"),
        m_SkinResaleDiamondDrawActivityTable = new("tables/SkinResaleDiamondDrawActivity.csv"),
        m_AniversaryDiamondDrawActivityTable = new("tables/AniversaryDiamondDrawActivity.csv"),
        m_VARizaPlayerAwardTable = new("tables/VARizaPlayerAward.csv"),
        m_PTokenAwardTable = new("tables/PTokenAward.csv"),
        m_PTokenAwardTableNew = new("tables/PTokenAwardTableNew.csv"),
        m_PTokenTaskTable = new("tables/PTokenTask.csv"),
        m_PTokenTaskTableNew = new("tables/PTokenTaskTableNew.csv"),
        m_BattleRoyaleAchievementTable = new("tables/BattleRoyaleAchievement.csv"),
        m_BRSkillConfigTable = new("tables/BRSkillConfig.csv"),
        m_BRSkillSkinsTable = new("tables/BRSkillSkins.csv"),
        m_VARizaLimitSkinActivity = new("tables/VARizaLimitSkinActivity.csv"),
        m_ActivityQnaInfoTable = new("tables/ActivityQnaInfo.csv"),
        m_InteractiveTable = new("tables/Interactive.csv"),
        m_TitleConfigTable = new("tables/TitleConfig.csv"),
        m_ServerURLTable = new("tables/ServerURL.csv"),
        m_Grade2Table = new("tables/Grade2.csv"),
        m_GamePlayAward = new("tables/GamePlayAward.csv"),
        m_GloryRoadTable = new("tables/GloryRoad.csv"),
        m_WeekAwardUITable = new("tables/WeekAwardUI.csv"),
        m_EmotionTable = new("tables/Emotion.csv"),
        m_HeadIconTable = new("tables/HeadIcon.csv"),
        m_GhostSkinTable = new("tables/GhostSkin.csv"),
        m_DirectStoreConfig = new("tables/DirectStoreConfig.csv"),
        m_DirectSuitStoreConfig = new("tables/DirectSuitStoreConfig.csv"),
        m_DirectTabConfig = new("tables/DirectTabConfig.csv"),
        m_CombinationBag = new("tables/CombinationBag.csv"),
        m_PTokenAwardPreviewConfig = new("tables/PTokenAwardPreviewConfig.csv"),
        m_FreebattleLevelConfig = new("tables/FreebattleLevelConfig.csv"),
        FreebattleSkillConfig = new("tables/FreebattleSkillConfig.csv"),
        m_LocalizationTable = new("texts/Localization.csv"),
        m_Aniversary4Config = new("texts/Aniversary4Config.json");

    /// <summary>Loads the texts. A text that a newer table lacks stays as it was.</summary>
    public void ReLoadLocalization()
    {
        try { CSVReader.LoadCSVObjectStatic<Localization>(m_LocalizationTable.text ?? "", 0); }
        catch (Exception error) { Log.Exception(error, m_LocalizationTable.m_Name); }
    }

    /// <summary>Loads the texts and all tables. A table that can't be read is logged and keeps its former rows.</summary>
    public void ReLoadLocalResources()
    {
        ReLoadLocalization();
        Load(ref LocalResources.HangWidgetTable, m_HangWidgetTable);
        Load(ref LocalResources.HangWidgetGroupTable, m_HangWidgetGroupTable);
        Load(ref LocalResources.SkinTable, m_SkinTable);
        Load(ref LocalResources.BodyTable, m_BodyTable);
        Load(ref LocalResources.GoodsTable, m_GoodsTable);
        Load(ref LocalResources.ChatAreaChannelTable, m_ChatAreaChannelTable);
        Load(ref LocalResources.GroupBuyPackInfoTable, m_GroupBuyPackInfoTable);
        Load(ref LocalResources.BattleRoyaleGradesTable, m_BattleRoyaleGradesTable);
        for (int i = LocalResources.HangWidgetTable.Count - 1; i >= 0; i--)
            if (!LocalResources.HangWidgetTable[i].JudgePlatform) LocalResources.HangWidgetTable.DeleteItem(LocalResources.HangWidgetTable[i]);
        Load(ref LocalResources.ShareTipsTable, m_ShareTipsTable, startline: 0);
        Load(ref LocalResources.NotificationLocalInfo, m_NotificationLocalTable, startline: 0);
        Load(ref LocalResources.HelpDescriptionTable, m_HelpDescriptionTable);
        Load(ref LocalResources.BodyStoreTable, m_BodyStoreTable);
        Load(ref LocalResources.RandomNameTable, m_RandomNameTable, startline: 0);
        Load(ref LocalResources.ErrorTable, m_ErrorTable, startline: 0);
        Load(ref LocalResources.GradeTable, m_GradeTable);
        Load(ref LocalResources.GradeMappingTable, m_GradeMappingTable, startline: 0);
        Load(ref LocalResources.GradeMappingBattleRoyaleTable, m_GradeMappingBattleRoyaleTable, startline: 0);
        Load(ref LocalResources.RegionMap, m_RegionMap);
        Load(ref LocalResources.BulletScreenTable, m_BulletScreenTable, startline: 0);
        Load(ref LocalResources.SensitiveWordTable, m_SensitiveWords, startline: 0);
        Load(ref LocalResources.GuideTable, m_GuideTable, startline: 0);
        Load(ref LocalResources.BoxTable, m_BoxTable, startline: 0);
        Load(ref LocalResources.DropItemTable, m_DropItemTable, startline: 0);
        Load(ref LocalResources.MedalTable, m_MedalTable, startline: 0);
        Load(ref LocalResources.LotteryTable, m_LotteryTable, startline: 0);
        Load(ref LocalResources.TeamBattleLotteryTable, m_TeamBattleLotteryTable);
        Load(ref LocalResources.StoreTable, m_StoreTable);
        Load(ref LocalResources.AIConfigTable, m_AIConfigTable);
        Load(ref LocalResources.TeamLocalTable, m_TeamLocalTable, startline: 0);
        Load(ref LocalResources.VipConfigsTable, m_VipConfigTable);
        Load(ref LocalResources.LoginAwardTable, m_LoginAwardTable);
        Load(ref LocalResources.WordBeanTable, m_WordBeanTable);
        Load(ref LocalResources.ProvinceTable, m_ProvincesTable, startline: 0);
        Load(ref LocalResources.AdBlockVocabularyTable, m_AdBlockVocabularyTable, startline: 0);
        Load(ref LocalResources.AccelarateFXTable, m_AccelarateFXTable);
        Load(ref LocalResources.PlayModeTable, m_PlayModeTable, startline: 0);
        Load(ref LocalResources.SkillTable, m_SkillTable);
        Load(ref LocalResources.FlyBeanTypeConfigTable, m_FlyBeanTypeConfigTable);
        Load(ref LocalResources.DecorationTable, m_DecorationTable);
        Load(ref LocalResources.OrnamentGroupTable, m_OrnamentGroupTable);
        Load(ref LocalResources.ResidenceTable, m_ResidenceTable);
        Load(ref LocalResources.ResidenceAwardTable, m_ResidenceAwardTable);
        Load(ref LocalResources.LuckyToyTable, m_LuckyToyTable);
        Load(ref LocalResources.m_ObtainChannelTable, m_ObtainChannelTable);
        Load(ref LocalResources.m_ObtainChannelItemTable, m_ObtainChannelItemTable);
        Load(ref LocalResources.m_DecorationComposeTable, m_DecorationComposeTable);
        Load(ref LocalResources.m_GradeActivityTable, m_GradeActivityTable, startline: 0);
        Load(ref LocalResources.m_SkillPreviewTable, m_SkillPreviewTable);
        Load(ref LocalResources.m_HangWidgetStoreTable, m_HangWidgetStoreTable);
        Load(ref LocalResources.m_TailPipeTable, m_TailPipeTable);
        Load(ref LocalResources.m_WingsTable, m_WingsTable);
        Load(ref LocalResources.m_AccelerateEffectTable, m_AccelerateEffTable);
        Load(ref LocalResources.m_SkinEvolutionTable, m_EvolutionTable);
        Load(ref LocalResources.m_HeadBoxTable, m_HeadBoxTable);
        Load(ref LocalResources.GrassTable, m_GrassTable);
        Load(ref LocalResources.TeamplayStoneTable, m_TeamplayStoneTable);
        Load(ref LocalResources.BioGrassTable, m_BioGrassTable);
        Load(ref LocalResources.GemBattleGrassTable, m_GemBattleGrassTable);
        Load(ref LocalResources.BoxLockTable, m_BoxLockTable, startline: 0);
        Load(ref LocalResources.BubbleBoxTable, m_BubbleBoxTable);
        Load(ref LocalResources.UnionTable, m_UnionTable);
        Load(ref LocalResources.UnionJobTable, m_UnionJobTable);
        Load(ref LocalResources.UnionMatchTable, m_UnionMatchTable, startline: 0);
        Load(ref LocalResources.UnionMatchAwardTable, m_UnionMatchAwardTable, startline: 0);
        Load(ref LocalResources.SkinActivityTable, m_SkinActivityTable);
        Load(ref LocalResources.ClothActivityTable, m_ClothActivityTable);
        Load(ref LocalResources.GiftTable, m_GiftTable);
        Load(ref LocalResources.GiftAwardTable, m_GiftAwardTable);
        Load(ref LocalResources.GiftLevelTable, m_GiftLevelTable);
        Load(ref LocalResources.DogAward, m_DogAward);
        Load(ref LocalResources.DogDailyAward, m_DogDailyAward);
        Load(ref LocalResources.RankProvinceTable, m_ProvinceTable);
        Load(ref LocalResources.ActivityLobby, m_ActivityLobby, startline: 0);
        Load(ref LocalResources.CumulationRecharge, m_CumulationRecharge);
        Load(ref LocalResources.ResourcePrefabs, m_ResourcePrefab);
        Load(ref LocalResources.FirstRechargeSpeak, m_FirstRechargeSpeak, startline: 0);
        Load(ref LocalResources.GroupBuyTable, m_GroupBuyTable);
        Load(ref LocalResources.TimeLimiedTaskTable, m_TimeLimitedTask);
        Load(ref LocalResources.PendantActivitysTable, m_PendantActivityTable);
        Load(ref LocalResources.ClothStoreTable, m_ClothStoreTable, startline: 0);
        Load(ref LocalResources.DressLevelTable, m_DressLevelTable);
        Load(ref LocalResources.ReportClickEventTable, m_ReportClickEventTable);
        Load(ref LocalResources.SpecialTextTable, m_SpecialTextTable, startline: 0);
        Load(ref LocalResources.SkinEvolutionActivitysTable, m_SkinEvolutionActivitysTable);
        Load(ref LocalResources.DressLevelGuidInfoTable, m_DressLevelGuideTable);
        Load(ref LocalResources.FriendshipIconInfoTable, m_FriendshipIconInfoTable, startline: 0);
        Load(ref LocalResources.FriendshipActionInfoTable, m_FriendshipActionInfoTable);
        Load(ref LocalResources.FurnitureInfoTable, m_FurnitureInfoTable);
        Load(ref LocalResources.FurnitureGroupInfoTable, m_FurnitureGroupInfoTable);
        Load(ref LocalResources.GiftGivingAwardInfoTable, m_GiftGivingAwardInfoTable);
        Load(ref LocalResources.ClothStoreTypeFilterTable, m_ClothStoreTypeFilterTable);
        Load(ref LocalResources.HomelandGradesTable, m_HomelandGradesInfoTable, startline: 0);
        Load(ref LocalResources.PlantationSulptureTable, m_HomelandPlantationSulpture);
        Load(ref LocalResources.HomelandPlantationTable, m_HomelandPlantation);
        Load(ref LocalResources.HomeLandShopInfoTable, m_HomeLandShop);
        Load(ref LocalResources.HomelandPlantExpandTable, m_HomelandPlantExpand);
        Load(ref LocalResources.HomelandExpandTable, m_HomelandExpand);
        Load(ref LocalResources.HomelandRecommendDataTable, m_HomelandRecommendData, startline: 0);
        Load(ref LocalResources.DoubleSevenTable, m_DoubleSevenTable);
        Load(ref LocalResources.HomelandActionTable, m_HomelandActionTable);
        Load(ref LocalResources.SingleFreeAIConfigTable, m_SingleFreeAIConfigTable);
        Load(ref LocalResources.RoyaleTaskTable, m_RoyaleTaskTable);
        Load(ref LocalResources.SkinResaleActivityTable, m_SkinResaleActivityTable);
        Load(ref LocalResources.SkinResaleDiamondDrawActivityTable, m_SkinResaleDiamondDrawActivityTable);
        Load(ref LocalResources.AniversaryDiamondDrawActivityTable, m_AniversaryDiamondDrawActivityTable);
        Load(ref LocalResources.VARizaPlayerAwardTable, m_VARizaPlayerAwardTable);
        Load(ref LocalResources.PTokenAwardTable, m_PTokenAwardTable);
        Load(ref LocalResources.PTokenAwardTableNew, m_PTokenAwardTableNew);
        Load(ref LocalResources.PTokenTaskTable, m_PTokenTaskTable);
        Load(ref LocalResources.PTokenTaskTableNew, m_PTokenTaskTableNew);
        Load(ref LocalResources.BattleRoyaleAchievementTable, m_BattleRoyaleAchievementTable);
        Load(ref LocalResources.BRSkillConfigTable, m_BRSkillConfigTable);
        Load(ref LocalResources.BRSkillSkinTable, m_BRSkillSkinsTable);
        Load(ref LocalResources.VARizaLimitSkinActivityTable, m_VARizaLimitSkinActivity);
        Load(ref LocalResources.ActivityQnaInfoTable, m_ActivityQnaInfoTable, startline: 0);
        Load(ref LocalResources.InteractiveActionsTable, m_InteractiveTable);
        Load(ref LocalResources.TitleConfigsTable, m_TitleConfigTable);
        Load(ref LocalResources.ServerURLTable, m_ServerURLTable);
        Load(ref LocalResources.Grade2Table, m_Grade2Table);
        Load(ref LocalResources.GamePlayTableInfo, m_GamePlayAward);
        Load(ref LocalResources.GloryRoadTableInfo, m_GloryRoadTable);
        Load(ref LocalResources.WeekAwardUITable, m_WeekAwardUITable, startline: 2);
        Load(ref LocalResources.EmotionTable, m_EmotionTable);
        Load(ref LocalResources.HeadIconTable, m_HeadIconTable);
        Load(ref LocalResources.GhostSkinTable, m_GhostSkinTable);
        Load(ref LocalResources.DirectStoreTable, m_DirectStoreConfig);
        foreach (DirectStoreInfo offer in LocalResources.DirectStoreTable) offer.GlobalLimit = offer.GlobalLimitPhone;
        Load(ref LocalResources.DirectSuitStoreTable, m_DirectSuitStoreConfig);
        Load(ref LocalResources.DirectTabConfigTable, m_DirectTabConfig);
        Load(ref LocalResources.CombinationBagTable, m_CombinationBag);
        Load(ref LocalResources.PTokenAwardPreviewTable, m_PTokenAwardPreviewConfig);
        Load(ref LocalResources.FreebattleLevelTable, m_FreebattleLevelConfig);
        Load(ref LocalResources.FreebattleSkillTable, FreebattleSkillConfig);
    }

    static void Load<T>(ref IdBasedList<T> table, DynamicTextAsset source, int startline = 1) where T : IdBased, new()
    {
        try { CSVReader.LoadCSVTable(source.text ?? "", ref table, startline); }
        catch (Exception error) { Log.Exception(error, source.m_Name); }
    }

    static void Load<T>(ref List<T> table, DynamicTextAsset source, int startline = 1) where T : class, new()
    {
        try { CSVReader.LoadCSVTable(source.text ?? "", ref table, startline); }
        catch (Exception error) { Log.Exception(error, source.m_Name); }
    }
}
