using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Why the wardrobe wants attention, and where it opens then.
public partial class LobbySkinPanel
{
    // Reasons beside those that the player's data tells: 1 to 3 for skins, 4 pendants, 5 decorations, 6 and 7 evolution.
    const int c_NewCloth = 8, c_Summon = 9, c_ClothGift = 10, c_NewBody = 11, c_Trial = 12, c_TrialReminder = 13;

    public SceneObject? m_GarderobeRedPoint;
    public UIStateItem? m_GarderobeStateItem;
    public int m_GarderobeRedPointState => m_GarderobeStateItem?.State ?? 0;

    public void RefreshRedPoint()
    {
        if (GarderobeNewObtain == null) return;
        int reason = ResourcePrefabsManager.IsBuilt(OpenModuleType.Garderobe) ? Reason() : 0;
        m_GarderobeRedPoint?.SetActive(reason > 0);
        m_GarderobeStateItem?.State = reason == c_ClothGift ? 0 : reason;
    }

    static int Reason()
    {
        int reason = CheckNewWardrobe();
        if (reason <= 0) reason = Math.Max(0, CheckNewDress());
        if (reason <= 0) reason = Math.Max(0, CheckNewEvolution());
        if (ClothManager.IsClothOpen())
        {
            if (reason != 1 && ClothManager.HaveNewCloth()) reason = c_NewCloth;
            else if (reason is 0 or > 2 && ClothManager.CanSummonNewCloth().Count > 0) reason = c_Summon;
            else if (reason is 0 or > 4 && ClothManager.HaveFreeClothStoreGift()) reason = c_ClothGift;
        }
        if (reason is not (1 or 2 or c_NewCloth) && CheckNewBodys()) reason = c_NewBody;
        if (LobbyFirstRewardUI.HasGetHangWidget || IsFirstPendantUnworn())
        {
            LobbyFirstRewardUI.HasGetHangWidget = false;
            reason = 4;
        }
        return TrialReason() is > 0 and var trial ? trial : reason;
    }

    static bool IsFirstPendantUnworn() => PlayerInfo is { publicInfo.grade: 5, currentSkin: { } worn } && IsPendantOwned(LobbyFirstRewardUI.HangWidgetID)
        && FindSkinRelationFromSkinID(worn.skinID).pendantID != LobbyFirstRewardUI.HangWidgetID;

    /// <summary>Skins can be tried: told once a day, and again to players who keep to the same skin.</summary>
    static int TrialReason()
    {
        if (!IsSkinTrialOn || GetTimeLimitResidences().Count == 0) return 0;
        if (!GetPrefValue(Today(c_Trial))) return c_Trial;
        int followed = GetPrefValueInt(Today(c_TrialReminder)), used = GetPrefValueInt(TodaysUse);
        return followed == 0 && used >= 3 || followed == 1 && used >= 5 ? c_TrialReminder : 0;
    }

    static string TodaysRole => LocalDataCenter.MyRoleID + UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now);
    static string Today(int reason) => $"{TodaysRole}GarderobeRedPoint{reason}";

    /// <summary>Matches in a row with the same skin; the end of a match counts them.</summary>
    static string TodaysUse => TodaysRole + "useSkinCount13";

    public void OnClickSkinBtn(bool forceToMySkin)
    {
        WardrobeUI.m_OpenType = WardrobeOpenState.LobbySkin;
        WardrobeUI.forceToMySkin = forceToMySkin || NewPlayerGuideManager.IsUseNewPlayerGuid && !NewPlayerGuideManager.GetMark(GuideType.LuckyToyPendant_End)
            && PlayerInfo?.publicInfo?.grade is >= 5 and <= 9;
        AdSDKManager.Inst.ShowTestSuite();
        StatisticsReport.RecordTime = Clock.RealTime;
        if (!forceToMySkin) JumpToReason();
        else if (PlayerInfo is { currentCloth: > 0 }) GarderobeUI.JumpToPage(GarderobeTabIndex.Cloth, 1);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
        RefreshRedPoint();
    }

    void JumpToReason()
    {
        int reason = m_GarderobeRedPointState;
        if (reason == c_Trial) SetPrefValue(Today(c_Trial), 1);
        if (reason == c_TrialReminder)
        {
            SetPrefValue(Today(c_TrialReminder), GetPrefValueInt(Today(c_TrialReminder)) + 1);
            SetPrefValue(TodaysUse, 0);
            UseSkinId = PlayerInfo?.currentSkin?.skinID ?? 0;
        }
        var (tab, item) = reason switch
        {
            4 => (GarderobeTabIndex.Pendant, 0),
            5 => (GarderobeTabIndex.Ornament, 0),
            6 or 7 => (GarderobeTabIndex.Evolution, 0),
            c_NewCloth => (GarderobeTabIndex.Cloth, 1),
            c_Summon => (GarderobeTabIndex.Cloth, 0),
            c_NewBody => (GarderobeTabIndex.Ornament, 3),
            _ => (GarderobeTabIndex.Skin, 0),
        };
        GarderobeUI.JumpToPage(tab, item);
    }

    /// <summary>The button itself opens the wardrobe.</summary>
    public void OnClickDressBtn() => (WardrobeUI.m_OpenType, WardrobeUI.forceToMySkin) = (WardrobeOpenState.LobbyDress, false);
}
