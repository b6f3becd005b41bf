/*
 * Picks the one reason for which the wardrobe's button shows a red point, and opens the matching
 * tab on a press. RefreshRedPoint asks TakeReason, where later checks may overrule earlier ones,
 * and keeps the answer in the state widget. A press reads it back from there, stores the marks for
 * pendants and trials, opens the module and then refreshes the point. The keys of these marks hold
 * the role and, for trials, the date, so another player or a new day starts afresh.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Why the wardrobe wants attention, and where it opens then.
public partial class LobbySkinPanel
{
    /// <summary>The player's data numbers the first ones so.</summary>
    public enum Reason
    {
        /// <summary>
        /// Order and numbers matter: the results of the checks are cast to this type, TakeReason
        /// compares with &gt;, and stored keys contain the number. New reasons belong at the end.
        /// </summary>
        None, FamilyAward, NewSkin, Compose, NewPendant, NewOrnament, Evolve, BetterSkin, NewCloth, Summon, ClothGift, NewBody, Trial, TrialReminder,
        LevelAward,
    }

    public SceneObject? m_GarderobeRedPoint;
    public UIState<Reason>? m_GarderobeStateItem;
    public Reason m_GarderobeRedPointState => m_GarderobeStateItem?.State ?? Reason.None;

    public void RefreshRedPoint()
    {
        // Without this data the point and the state stay as they are.
        if (GarderobeNewObtain == null) return;
        Reason reason = ResourcePrefabsManager.IsBuilt(OpenModuleType.Garderobe) ? TakeReason() : Reason.None;
        m_GarderobeRedPoint?.SetActive(reason != Reason.None);
        // A free gift shows the point but no state of its own, so a press finds None and opens the
        // skin tab.
        m_GarderobeStateItem?.State = reason == Reason.ClothGift ? Reason.None : reason;
    }

    /// <summary>What the wardrobe has to tell. Of the first pendant it tells once.</summary>
    static Reason TakeReason()
    {
        var reason = (Reason)CheckNewWardrobe();
        if (reason == Reason.None) reason = (Reason)CheckNewDress();
        if (reason == Reason.None) reason = (Reason)CheckNewEvolution();
        if (ClothManager.IsClothOpen())
        {
            // Smaller numbers can hold their place here. Compose (3) gives way to Summon, being
            // above NewSkin (2), but not to ClothGift, as it is not above NewPendant (4).
            if (reason != Reason.FamilyAward && ClothManager.HaveNewCloth()) reason = Reason.NewCloth;
            else if (reason is Reason.None or > Reason.NewSkin && ClothManager.CanSummonNewCloth().Count > 0) reason = Reason.Summon;
            else if (reason is Reason.None or > Reason.NewPendant && ClothManager.HaveFreeClothStoreGift()) reason = Reason.ClothGift;
        }
        if (reason is not (Reason.FamilyAward or Reason.NewSkin or Reason.NewCloth) && CheckNewBodys()) reason = Reason.NewBody;
        if (LobbyFirstRewardUI.HasGetHangWidget || IsFirstPendantUnworn())
        {
            // The flag is spent by this call, so TakeReason can't be called just to look. The
            // pendant overrules even a family award.
            LobbyFirstRewardUI.HasGetHangWidget = false;
            reason = Reason.NewPendant;
        }
        if (reason == Reason.None && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.DRESS_LEVEL_AWARDS, 0) == true) reason = Reason.LevelAward;
        // A trial outranks whatever was found before.
        return TrialReason() is not Reason.None and var trial ? trial : reason;
    }

    /// <summary>Until the player has been led to it once.</summary>
    static bool IsFirstPendantUnworn() => !GetPrefValue(PendantSeen) && PlayerInfo is { publicInfo.grade: 5, currentSkin: { } worn } && IsPendantOwned(LobbyFirstRewardUI.HangWidgetID)
        && FindSkinRelationFromSkinID(worn.skinID).pendantID != LobbyFirstRewardUI.HangWidgetID;

    /// <summary>Skins can be tried: told once a day, and again to players who keep to the same skin.</summary>
    static Reason TrialReason()
    {
        if (!IsSkinTrialOn || GetTimeLimitResidences().Count == 0) return Reason.None;
        if (!GetPrefValue(Today(Reason.Trial))) return Reason.Trial;
        int followed = GetPrefValueInt(Today(Reason.TrialReminder)), used = GetPrefValueInt(TodaysUse);
        // After the day's first trial press, 3 counted matches bring a reminder. Following it sets
        // followed to 1 and used to 0, so 5 more bring the second; with followed at 2 there is
        // none until the date changes.
        return followed == 0 && used >= 3 || followed == 1 && used >= 5 ? Reason.TrialReminder : Reason.None;
    }

    static string PendantSeen => $"{LocalDataCenter.MyRoleID}GarderobeRedPoint{(int)Reason.NewPendant}";
    static string TodaysRole => LocalDataCenter.MyRoleID + UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now);
    static string Today(Reason reason) => $"{TodaysRole}GarderobeRedPoint{(int)reason}";

    /// <summary>The stored key for today's matches in a row with the same skin; the end of a match counts them.</summary>
    public static string TodaysUse => TodaysRole + "useSkinCount13";

    public void OnClickSkinBtn(bool forceToMySkin)
    {
        WardrobeUI.m_OpenType = WardrobeOpenState.LobbySkin;
        // The guide can force the player's own skin while the parameter is false; JumpToReason
        // still runs then.
        WardrobeUI.forceToMySkin = forceToMySkin || NewPlayerGuideManager.IsUseNewPlayerGuid && !NewPlayerGuideManager.GetMark(GuideType.LuckyToyPendant_End)
            && PlayerInfo?.publicInfo?.grade is >= 5 and <= 9;
        AdSDKManager.Inst.ShowTestSuite();
        StatisticsReport.RecordTime = Clock.RealTime;
        if (!forceToMySkin) JumpToReason();
        else if (PlayerInfo is { currentCloth: > 0 }) GarderobeUI.JumpToPage(GarderobeTabIndex.Cloth, 1);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
        // This has to come after JumpToReason, which reads the state that is replaced here.
        RefreshRedPoint();
    }

    void JumpToReason()
    {
        Reason reason = m_GarderobeRedPointState;
        // The guide that points here has yet to count this press.
        if (reason == Reason.NewPendant) this.After(0, RememberPendant);
        if (reason == Reason.Trial) SetPrefValue(Today(reason), 1);
        if (reason == Reason.TrialReminder)
        {
            SetPrefValue(Today(reason), GetPrefValueInt(Today(reason)) + 1);
            SetPrefValue(TodaysUse, 0);
            UseSkinId = PlayerInfo?.currentSkin?.skinID ?? 0;
        }
        var (tab, item) = reason switch
        {
            Reason.NewPendant => (GarderobeTabIndex.Pendant, 0),
            Reason.NewOrnament => (GarderobeTabIndex.Ornament, 0),
            Reason.Evolve or Reason.BetterSkin => (GarderobeTabIndex.Evolution, 0),
            Reason.NewCloth => (GarderobeTabIndex.Cloth, 1),
            Reason.Summon => (GarderobeTabIndex.Cloth, 0),
            Reason.NewBody => (GarderobeTabIndex.Ornament, 3),
            _ => (GarderobeTabIndex.Skin, 0),
        };
        GarderobeUI.JumpToPage(tab, item);
    }

    void RememberPendant()
    {
        // The refresh at the end of the press ran before this mark was stored, so the point is
        // worked out again.
        SetPrefValue(PendantSeen, 1);
        RefreshRedPoint();
    }

    /// <summary>The button itself opens the wardrobe.</summary>
    public void OnClickDressBtn() => (WardrobeUI.m_OpenType, WardrobeUI.forceToMySkin) = (WardrobeOpenState.LobbyDress, false);
}
