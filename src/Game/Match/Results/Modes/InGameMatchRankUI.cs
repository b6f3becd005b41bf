using GameMessages;

namespace Game;

/// <summary>The ranking at the end of a timed match, the beans that each place has brought, and how many matches are left today.</summary>
public class InGameMatchRankUI : Component
{
    public UIRankText m_MyRank;
    public Text m_MyLength, m_RewardCount, m_MyName;
    public SceneObject m_Reward, m_ContiueButton;
    public PlayerInfoUI m_PlayerInfoUI;
    public InGameOtherResultItem m_ResultItemTemplate;
    public SceneObject m_Content;
    public int m_RankCount = 5;
    public InGameLeftRoundTdyItem m_LeftRounds;

    protected override void OnStart()
    {
        m_ContiueButton.SetActive(false);
        m_LeftRounds.Owner.SetActive(false);
        if (GameRuntimeMP.MatchGameOverSummary is not { self: { } own } summary) return;
        m_MyRank.text = StringUtility.Format(Localization.RankFormat, own.rank);
        m_PlayerInfoUI.UseOtherPlayerInfo(own.nameInfo.publicInfo, own.nameInfo.id);
        (m_MyLength.Value, m_MyName.Value, m_RewardCount.Value) = (NumberText.Grouped((int)own.length), own.nameInfo.name, StringUtility.FormatAmountX(own.beans));
        m_Content.Fill(m_ResultItemTemplate, summary.ranks.Take(m_RankCount),
            static (row, place) => row.SetMatchInfo(place.nameInfo.id, place.rank, place.length, place.beans, place.nameInfo));
        m_Reward.SetActive(!GameRuntimeMP.WitnessMode);
        if (!GameRuntimeMP.WitnessMode) LocalPlayerDatabase.RefreshMatchInfo(this.WhileShown().Guard(() => ShowLeft(LocalPlayerDatabase.MatchInfo!)));
    }

    /// <summary>A match that the server would refuse is not offered.</summary>
    void ShowLeft(HttpResponseMatchInfo match)
    {
        int left = Math.Max(match.matchTimesTotal - match.matchTimes, 0);
        m_LeftRounds.Owner.SetActive(true);
        m_LeftRounds.SetInfo(left);
        // At the midnight before the final only the server knows who goes on.
        m_ContiueButton.SetActive(left > 0 && match.matchTimes > 0 && MatchUI.StateOf(match, 0, UtcTimeStamp.Now) == MatchUI.StartState.Open);
    }
}
