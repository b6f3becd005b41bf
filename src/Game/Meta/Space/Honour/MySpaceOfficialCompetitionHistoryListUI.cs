/*
 * Lists a player's official competitions, loaded in ranges as the list asks for them. Each record
 * becomes a row under the name "Record", which the item template reads back in Bind to write the
 * game, score, place and win rate and to choose the cup.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>How a player did in the official competitions.</summary>
public class MySpaceOfficialCompetitionHistoryListUI : MySpaceTabPage
{
    public UIDataScrollView m_DataScrollView;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        // PlayerID is read at each request, and an answer without records counts as an empty one.
        m_DataScrollView.Load((start, end) => new HttpRequestOfficialCompetitionHistoryRecords { playerID = PlayerID, startID = start, endID = end },
            static answer => CommonDataCollection.Rows("Record", answer.records ?? []));
    }
}

public class MySpaceOfficialCompetitionHistoryList_ItemTemplate
{
    public Text m_GameName, m_GameScore, m_GameRank, m_GameWinRate;

    public UIState<PlaceMark> m_Cup;

    public void Bind(CommonDataCollection args)
    {
        var record = args.Get<OfficialCompetitionHistoryRecordInfo>("Record");
        // A play mode that the table does not have leaves the brackets in the name empty.
        string? mode = LocalResources.PlayModeTable.Find((int)record.playMode)?.Name;
        m_GameName.Value = $"{StringUtility.Format(Localization.MatchFormat, record.sessionNumber)}{Localization.OfficialCompetition}({mode})";
        m_GameRank.Value = record.rank < 1 ? Localization.NotInRank : $"{record.rank}";
        (m_GameScore.Value, m_GameWinRate.Value) = ($"{record.score}", $"{record.winRate}%");
        m_Cup.State = UnionMatchUnionInfoItem.MarkOf(record.rank);
    }
}
