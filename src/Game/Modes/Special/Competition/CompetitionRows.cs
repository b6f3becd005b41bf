/*
 * Fills the rows of three competition lists: the awards for each range of places, the best players
 * of an edition, and the player's own matches. The first two take their data through SetInfo,
 * while the last goes through a scroll view whose rows are keyed collections.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>What a range of places gets.</summary>
public class OfficialCompetitionAwardListItemTemplate : Component
{
    public DropItemUI[] m_DropItemList;

    /// <summary>Words, or one of three crowns.</summary>
    public UIStateItem m_RankMark;
    public Text m_RankText;

    public void SetInfo(Awards awards)
    {
        // A negative rankMax means that the range has no lower end. So 1 to 1 gives "1", 4 to 10
        // gives "4-10", and 11 to -1 gives "11" followed by the word for what comes after.
        bool single = awards.rankMin == awards.rankMax, open = awards.rankMax < 0;
        m_RankText.Value = StringUtility.Format(Localization.TipsUnionHonourRank, single || open ? $"{awards.rankMin}" : $"{awards.rankMin}-{awards.rankMax}")
            + (open ? Localization.After : "");
        // A crown needs a single place: 2 to 2 gets state 2, but 1 to 3 gets 0, the words.
        m_RankMark.State = single && awards.rankMin is >= 1 and <= 3 ? awards.rankMin : 0;
        foreach ((int i, DropItemUI slot) in m_DropItemList.Index())
        {
            // Slots beyond the items are hidden. With null items the comparison is false for each
            // slot, which lets the next line read items without a check of its own.
            slot.Owner.SetActive(i < awards.items?.Length);
            if (slot.Owner.ActiveSelf) slot.SetInfo(awards.items![i].itemID, awards.items[i].itemCount);
        }
    }
}

/// <summary>One of the best of an edition.</summary>
public class OfficialCompetitionResultListItemTemplate : Component
{
    public UIStateItem m_RankMark;
    public Text m_RankText, m_Score, m_Rounds;
    public HeadItem m_Head;

    public void SetInfo(RankMsgInfo rankInfo)
    {
        m_RankMark.State = rankInfo.rank is >= 1 and <= 3 ? rankInfo.rank : 0;
        m_RankText.Value = StringUtility.Format(Localization.MatchRankingTxt, rankInfo.rank);
        m_Head.SetInfo(RankTemplate.HeadOf(rankInfo.headInfo));
        (m_Score.Value, m_Rounds.Value) = (rankInfo.param1, rankInfo.param3);
    }
}

/// <summary>The player's own matches in the running edition.</summary>
public class OfficialCompetitionResultListUI : UIEventListener, IExample
{
    public enum Results { None, Some }

    public UIDataScrollView m_UIDataScrollView;
    public UIState<Results> m_ListState;

    /// <summary>
    /// The last answer, kept so that entering again shows it without another request.
    /// </summary>
    HttpResponseOfficialCompetitionResultList? m_Msg;

    string IExample.Event => $"{OpenModuleType.OfficialCompetition}";

    /// <summary>
    /// Sample matches lie 2400 seconds, or 40 minutes, apart, and place 2 scores 103 - 6 = 97.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("played", () => ResetUI(new()
        {
            result = [.. new[] { 2, 11, 1, 7, 19 }.Select(static (rank, i) =>
                new OfficialCompetitionResult { timestamp = UtcTimeStamp.Now - 2400 * i, rank = rank, score = 103 - 3 * rank })],
        })) { MadeUp = true },
    ];

    public override void OnEnterUI(int param)
    {
        if (m_Msg != null) ResetUI(m_Msg);
        else Opening.Send(new HttpRequestOfficialCompetitionResultList(), ResetUI);
    }

    void ResetUI(HttpResponseOfficialCompetitionResultList answer)
    {
        // A null list counts as no matches and shows the empty state.
        OfficialCompetitionResult[] results = (m_Msg = answer).result ?? [];
        m_ListState.State = results.Length > 0 ? Results.Some : Results.None;
        m_UIDataScrollView.SetItems(CommonDataCollection.Rows(results,
            static result => CommonDataCollection.Of("Time", result.timestamp).With("Score", result.score).With("Rank", result.rank)));
    }
}

public class OfficialCompetitionResultList_ItemTemplate
{
    public Text m_GameTime, m_GameScore, m_GameRank;

    /// <summary>
    /// The keys must be those that ResetUI gives its rows; a key renamed on one side only breaks
    /// the link between them.
    /// </summary>
    public void Bind(CommonDataCollection args) =>
        (m_GameTime.Value, m_GameScore.Value, m_GameRank.Value) = (UITimeText.FormatDateTime(args.Get<int>("Time")), $"{args.Get<int>("Score")}",
            $"{args.Get<int>("Rank")}");
}
