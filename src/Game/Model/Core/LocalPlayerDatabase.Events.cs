using GameMessages;

namespace Game;

// The events through which screens learn that a part of the player's data changed. Raise them with Events.Raise.
public static partial class LocalPlayerDatabase
{
    // Login, player and settings
    public static VoidCallback? OnLoginInfoChanged = StoreData.Reset, OnHistoryAccountsChanged, OnPlayerInfoChanged, OnPlayerDiamondChanged,
        OnCharmValueChanged, OnUnionChanged, OnSettingsChanged, OnMyVipInfoChanged, OnGuideInfoChanged, OnNoticeChanged,
        OnShareInfoChanged, OnRealNameAwardInfoRefreshed, OnRigorousRealNameInfoRefreshed;

    // Payment, offers and module states
    public static VoidCallback? OnRechargeRecordChanged, OnFirstRechargeStatesChanged, OnDirectionalGiftDataChanged,
        OnFirstRechargeGiftDataChanged, OnDiamondStoreStatusRefreshed, OnModuleStatusChanged;

    /// <summary>With the number of beans bought.</summary>
    public static ObjectCallback<int>? OnSugarBeanRecharged;

    // Looks
    public static VoidCallback? OnStoreInfoChanged, OnNewSkinAndDressInfoChanged, OnNewTitleInfoChanged,
        OnResidenceAwardStatusChanged, OnBubbleChanged, OnGhostSkinInfoChange, OnExpiredSkinInfoChanged,
        OnSkinActivityChanged, OnClothActivityChanged, OnClothStoreInfoChanged, OnSkinEvolutionActivityChanged,
        OnSkinResaleActivityChanged;

    // Friends, guild, mail, space, homeland and chat
    public static VoidCallback? OnFollowListChanged, OnRefFollowList, OnWitnessListChanged, OnRecentTeammatesChanged,
        OnMailOpened, OnMyOwnedGiftsChanged, OnGiftAwardPageItemChanged, OnRedPacketChanged, OnRefreshChatChannelChanged,
        OnChatChannelChanged, OnUnionMembersListChanged, OnUnionRecommendItemListChanged, OnPlayerUnionInfoChanged,
        OnUnionReviewListChanged, OnUnionNewsListChanged, OnUnionPieceDonateListChanged, OnUnionMatchGambleRecordChanged,
        OnUnionMatchBasicInfoRef, OnUnionMatchInfosRef, OnHomePlantInfoChanged, OnNewFurnituresInfoChanged,
        OnFurnitureOwnChanged, OnMessLobbyInfoChanged, OnDivinationActivityChanged, OnMyTitlesChanged, OnMyTitlesTimeOut;
    public static ObjectCallback<HttpResponseBeInvitedStatus>? OnBeInvitedStatusChanged;
    public static ObjectCallback<GiftBroadcastInfo>? OnSendGiftSuccess;
    public static ObjectCallback<bool>? OnGiftEffPanelChange;
    public static ObjectCallback<ConversationMessageData>? OnTableSystemChatReceived;
    public static ObjectCallback2<HomelandPlantedItemInfo, bool>? OnItemHomePlantInfoChanged;

    /// <summary>With 1 when unread mail came, else 0.</summary>
    public static IntCallback? OnMailListChanged;

    /// <summary>With the mail's id and its parcel.</summary>
    public static ObjectCallback2<uint, int>? OnMailDeleted;

    /// <summary>With the title now in use, 0 for none.</summary>
    public static ObjectCallback<int>? OnMyTitlesUseChanged;

    /// <summary>With the title now shown, 0 for none, and its place.</summary>
    public static ObjectCallback2<int, int>? OnMyTitlesShowChanged;

    // Stores, events and season pass
    public static VoidCallback? OnCarnivalInfoChanged, OnSpringActivityInfoChanged, OnGradeActivityInfoChanged,
        OnJackpotWheelInfoChanged, OnJackpotInfoChanged, OnRandomStoreUpdated, OnLuckyToyInfoChanged, OnMessInfoChanged,
        OnBioInfoChanged, OnDailyMedalChanged, OnDailyMedalNewChanged, OnHangWidgetGiftsInfoChanged, OnGloryRoadInfoChanged,
        OnGoldTreeInfoChanged, OnDiamondShootInfoChanged, OnTimeLimitedTaskChanged, OnExchangeTaskChanged,
        OnPTokenInfosChanged, OnPTokenInfosChangedNew, OnLobbyPTokenInfosChangedNew, OnPTokenRedPointChanged,
        OnPTokenRedPointChangedNew, OnPTokenExpChanged, OnPTokenExpChangedNew, OnPTokenAwardChangedNew,
        OnRoyaleSkillInfoChanged, OnMedalActivityInfoChange, OnPTokenDrawActivityInfoChange, OnWishingDrawInfoChange,
        OnSixSkinStoreInfoChange, OnPieceStoreInfoChange, OnGlobalPieceStoreInfoChange, OnLobbyPopupFinsh;

    /// <summary>With the place on the shelf or the id of the goods, and what was received.</summary>
    public static ObjectCallback2<int, ItemInfo>? OnRandomGoodsBought, OnCommonGoodsBought;
    public static ObjectCallback<int>? OnPTokenTaskReceived, OnRoyaleSkillUseChanged;

    // Progression
    public static VoidCallback? OnBoxInfoChanged, OnBoxActivityInfoChanged, OnNoviceImprovesInfoChanged,
        OnNoviceReceiveKeyInfoChanged, OnNoviceClockInfoChanged;
}
