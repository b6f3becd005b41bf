using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Which of a rank's lists is asked for: of a region, among friends, of a session, of a stage.
public partial class RankPageViewUI
{
    /// <summary>Chooses a province, or between everybody and friends.</summary>
    public Dropdown? m_Dropdown;

    /// <summary>Choose a session, the latest first. Their pages fill them.</summary>
    public Dropdown? m_OfficialCompetitionDropdown, m_UnionMatchDropdown;

    /// <summary>A list that has it is that of the player's own area.</summary>
    public Text? m_LocalRankText;

    bool m_InitDropdown;

    protected static string OwnArea => PlayerInfo?.publicInfo?.area?.Replace(RegionAnswers.HomeCountry, "") ?? "";

    bool ChoosesFriends => m_RankType is RankType.MESS_RANK or RankType.MESS_RANK_GROUP or RankType.MESS_GRAGE_RANK;

    bool IsAmongFriends => (ChoosesFriends || m_RankType is >= RankType.MESS_RANK_MVP and <= RankType.MESS_RANK_BOMB)
        && (RanksUI.RanksTopTabPageIndex == 1 || ChoosesFriends && m_Dropdown?.Value == 1);

    /// <summary>The number of the chosen session, counted from the first; 0 for ranks without sessions.</summary>
    int Session
    {
        get
        {
            Dropdown? sessions = IsContest ? m_UnionMatchDropdown : null;
            if (m_RankType is >= RankType.OFFICIAL_COMPETITION and <= RankType.OFFICIAL_COMPETITION_EAT_RANK) sessions = m_OfficialCompetitionDropdown;
            return sessions == null ? 0 : sessions.Options.Count - sessions.Value;
        }
    }

    /// <summary>Makes the first choices, and empties the list.</summary>
    public void InitView()
    {
        if (m_Dropdown != null && !m_InitDropdown)
        {
            m_InitDropdown = true;
            m_Dropdown.SetOptions(ChoosesFriends ? ["全球", "好友"] : ["本地", .. LocalResources.RankProvinceTable.Select(static row => row.Name)]);
            m_Dropdown.SetSilently(0);
            m_Dropdown.ValueChanged.Add(OnChangeRankProvince);
        }
        if (m_LocalRankText != null) ShowArea(OwnArea);
        m_TabType = CurrentStage();
        m_UITabPage?.SetSelectedTabIndex(m_TabType);
        ResetRankView();
    }

    void OnChangeRankProvince(int choice)
    {
        if (!ChoosesFriends) ShowArea(choice == 0 ? OwnArea : m_Dropdown!.Options[choice].Text);
        ResetRankView();
    }

    void ShowArea(string area)
    {
        m_Param = area;
        m_LocalRankText?.Value = area + Localization.RankTxt;
    }

    /// <summary>The tab of the stage that a competition or contest has reached.</summary>
    int CurrentStage()
    {
        if (m_RankType == RankType.OFFICIAL_COMPETITION) return OfficialCompetitionUI.GetLastStartGame() is { } game ? (int)game.gameStage - 1 : 0;
        if (!IsContest || Settings?.umTime is not { Day: >= ContestDay.Saturday and <= ContestDay.Results } contest) return 0;
        int begun = UtcTimeStamp.Now > contest.umSTime ? 1 : 0;
        return Math.Min(contest.Day - ContestDay.Saturday + begun, m_RankType == RankType.UNION_MATCH_KING_GAME_RANK ? 2 : 1);
    }
}
