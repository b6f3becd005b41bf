using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby of the battle royale: the player's grade, the week's tasks, the best three, and the doors to all else of the mode.</summary>
public partial class MessLobbyMainUI : UIEventListener
{
    /// <summary>Set once the rules have shown themselves.</summary>
    public const string FristKey = "FristUseMessLobby";

    public Text m_DateText, m_TicketValue, m_CardBagCount;
    public BRGradeItem m_BRGradeItem;
    public UIDataScrollView m_TaskUIDataScrollView;
    public SceneObject m_Ranks;
    public MessRankItem m_RankItem;
    public UIPage m_TBGradeSummaryUI;
    public SceneObject m_SkillPromoteRedPoint, m_CardBagRedPoint, m_NewGhostSkinRedPoint, m_WheelRedPoint, m_AwardRedPoint;

    bool needRequestOverday;

    /// <summary>The hours of the teams, which stand for both forms.</summary>
    static string OpenTime => Settings?.teamBRTime is not { } hours ? ""
        : hours.continuedTime >= UtcTimeStamp.DAYSECOND ? Localization.OpenAllDay
        : StringUtility.Format(Localization.BROpenTime,
            UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate), UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate + hours.continuedTime));

    static string Today => UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now);

    /// <summary>Whether a window of the battle royale is open now. If not, a tip names the hours.</summary>
    public static bool IsOpen(int beginDate, int continuedTime)
    {
        if (LocalPlayerDatabase.AreHoursRunning(beginDate, continuedTime)) return true;
        UILobby.Current?.ShowTips(OpenTime);
        return false;
    }

    /// <summary>The rules show themselves once, to who opens this page or plays for the first time.</summary>
    /// <param name="next">Follows when they are closed, and at once for who knows them.</param>
    public static void TellRules(VoidCallback? next)
    {
        if (GetPrefValue(FristKey))
        {
            next?.Invoke();
            return;
        }
        SetPrefValue(FristKey, true);
        UILobby.Show<MessHelpUI>(Templates.Find(nameof(MessHelpUI)))?.Owner.Get<UIPopup>()!.OnCloseOnce += next;
    }

    public static string GetPrefKey() => $"MessLobbyMainUI_Lottery_RedPoint_{LocalDataCenter.MyRoleID}";
    public static void SetRedPointToday() => Store.Set(GetPrefKey(), Today);

    /// <summary>Whether the wheel has not been visited today.</summary>
    public static bool CheckRedPointToday() => Store.Get(GetPrefKey(), "") != Today;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnRoyaleSkillInfoChanged, UpdateSkillPromote);
        Opening.Listen(ref OnPlayerInfoChanged, RefreshTicketValueUI);
        Opening.Listen(ref OnMessLobbyInfoChanged, RefreshUI);
        Opening.Listen(ref OnMessInfoChanged, CheckAward);
        Opening.Listen(ref OverDayChecker.OnOverDay, OnOverDay);
        Opening.Listen(ref BRCardBagShopUI.m_Refresh, SetCardBagCount);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshGhostSkinRedpoint);
        RefreshUI();
        RefreshCurrentWeek();
        RefreshRoyaleSkillInfos();
        AskForSummary();
        if (!GetPrefValue(FristKey)) Opening.After(0, ShowFirstHelp);
    }

    public override void OnComeBackUI()
    {
        BRCardBagShopUI.RefreshBRCardBagShop(null);
        // The wheel, a task or a chest may have brought pieces.
        RefreshRoyaleSkillInfos();
    }

    public override void OnExitUI() => needRequestOverday = false;

    public void RefreshUI()
    {
        m_DateText.Value = OpenTime;
        RefreshTicketValueUI();
        RefreshTaskUI();
        RefreshRankUI();
        RefreshGhostSkinRedpoint();
    }

    public void RefreshTicketValueUI()
    {
        if (needRequestOverday) DoOnOverDay();
        int tickets = PlayerInfo?.royaleTicketValue ?? 0;
        m_TicketValue.Value = NumberText.Of(tickets);
        m_WheelRedPoint.SetActive(tickets > 0 && CheckRedPointToday());
        m_BRGradeItem.SetInfo(LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.BattleRoyaleScores));
    }

    public void RefreshTaskUI()
    {
        if (MyRoyaleTaskInfo != null) m_TaskUIDataScrollView.SetItems(CommonDataCollection.Rows(MessTask_ItemTemplate.Key, MyRoyaleTaskInfo.tasks));
    }

    /// <summary>The last row of a rank's answer is the player's own.</summary>
    public void RefreshRankUI() => m_Ranks.Fill(m_RankItem, MyRoyaleRoyaleRankInfo?.infos?.SkipLast(1).Take(3), static (row, info) => row.SetInfo(info));

    public void RefreshGhostSkinRedpoint() => m_NewGhostSkinRedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_GHOST_SKIN, 0) == true);
    public void CheckAward() => m_AwardRedPoint.SetActive(CheckMessAward() || CheckBRAward());
    public void UpdateSkillPromote() => m_SkillPromoteRedPoint.SetActive(BRSkillCanPromote());

    public void SetCardBagCount()
    {
        if (BRCardBagShopUI.Bag(0) is not { } bag) return;
        m_CardBagCount.Value = NumberText.Of(bag.ticketCount);
        m_CardBagRedPoint.SetActive(bag.freeCount > 0);
    }

    public void OnOverDay()
    {
        needRequestOverday = true;
        RefreshCurrentWeek();
    }

    /// <summary>A season may have ended with the day.</summary>
    public void DoOnOverDay()
    {
        needRequestOverday = false;
        AskForSummary();
    }

    /// <summary>Whoever has gone on from here, such as into a team's room, sees it when they are back.</summary>
    public void ShowSummary()
    {
        if (TBGradeSummaryInfo is not { isValid: not 0 } summary)
        {
            SeeSeasonAward();
            return;
        }
        if (!IsOnTop)
        {
            Opening.WhenFree(ShowSummary);
            return;
        }
        summary.isValid = 0;
        UILobby.Current!.GoToPage(m_TBGradeSummaryUI);
        UILobby.Current.CurrentPage()?.OnCloseOnce += SeeSeasonAward;
    }

    static void SeeSeasonAward() => ModuleStatusTip.Inst?.See(ModuleType.ROYALE_SEASON_AWARD);

    void AskForSummary() => RefreshTBGradeSummary(Opening.Guard(ShowSummary));

    /// <summary>Tasks, chests and the limit of the shop begin anew with a week or a day.</summary>
    static void RefreshCurrentWeek()
    {
        RequestMessLobbyInfo();
        RefreshMessInfo(isGameOver: 0);
        RefreshTeamBRInfo();
        BRCardBagShopUI.RefreshBRCardBagShop(null);
    }

    void ShowFirstHelp()
    {
        // The way back from a team's match leads on to its room.
        if (IsOnTop) TellRules(null);
    }
}
