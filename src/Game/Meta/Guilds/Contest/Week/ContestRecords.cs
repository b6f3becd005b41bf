/*
 * Shows the matches that a guild has played in the contest, as two lists: those of the week and
 * those of the preliminary. Both lists send their own request when they come up and again when
 * ListenToContest calls back, then fill their rows from the answer and show a notice if there are
 * none. UnionMatchRecordListUI passes its records on under the key "Info", by which
 * UnionRecordList_ItemTemplate finds them for UnionMatchRecordItem, so the two strings must stay
 * equal. QualifierRecord fills its rows directly.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Writes the number of the session into its own text.</summary>
public class UnionMatchNum : Component
{
    protected override void OnCreated() => Owner.Get<Text>()!.Value = $"{Settings?.umTime?.umSeason}";
}

/// <summary>The matches that the player's guild has played this week.</summary>
public class UnionMatchRecordListUI : UIEventListener, IExample
{
    public Text m_Area, m_Rank, m_TotalPoints;
    public UIDataScrollView m_List;
    public SceneObject m_Nothing;

    string IExample.Event => "UnionMatch:4";

    public override void OnEnterUI(int param)
    {
        UnionMatchRoomContext room = UnionMatchRoomContext.Inst;
        // The heading is drawn before the answer comes, from the room if its info is loaded, else
        // from the stored infos with 0 for what is missing. Load later replaces all three texts.
        if (room.RoomInfo != null) ShowGuild(UnionMatchInfos?.uArea, room.MyUnionRank, room.MyUnionScores);
        else ShowGuild(UnionMatchInfos?.uArea, UnionMatchInfos?.rank ?? 0, UnionMatchInfos?.score ?? 0);
        // Old rows and the notice both go before the request, so that neither is taken for the
        // answer while it is under way.
        m_List.ClearItems();
        m_Nothing.SetActive(false);
        Load();
        Opening.ListenToContest(Load);
    }

    void Load() => Opening.Send(new HttpRequestUMMatchRecord(), answer =>
    {
        m_List.SetItems(CommonDataCollection.Rows("Info", answer.records));
        m_Nothing.SetActive(m_List.ItemCount == 0);
        ShowGuild(answer.uArea, answer.rank, answer.scores);
    });

    void ShowGuild(int? area, int rank, int points) =>
        (m_Area.Value, m_Rank.Value, m_TotalPoints.Value) = (UnionMatchMainUI.GetAreaTypeName(area), UnionMatchMainUI.RankText(rank), $"{points}");
}

public class UnionMatchRecordItem : Component
{
    const int c_Knockout = 2;

    public Text m_ID, m_Rank, m_Status;
    public List<UnionBaseItem> m_Opponents;

    /// <summary>A place behind the third stands for a match that was given up.</summary>
    public void SetInfo(UMMatchRecord record)
    {
        m_ID.Value = $"{record.ID}";
        m_Rank.Value = (record.rank > 3 ? Localization.None : StringUtility.Format(Localization.MatchRankingTxt, StringUtility.FormatToCharNum(record.rank)))
            + StringUtility.Format("({0}-{1})", UnionMatchMainUI.GetMatchTypeWeekDay(record.type), UnionMatchMainUI.GetMatchTypeName(record.type));
        foreach ((int i, UnionBaseItem badge) in m_Opponents.Index())
        {
            // Comparing with a null length gives false, so a record without opponents hides all
            // badges. With two opponents, badges 0 and 1 show and the rest are hidden and given
            // null.
            badge.Owner.SetActive(i < record.opponents?.Length);
            badge.SetInfo(record.opponents?.ElementAtOrDefault(i));
        }
        // The order of the cases counts: a knockout with rank 4 reads as given up, not as knocked
        // out. Only type 2 is won or lost here; type 3, though named like it, shows its points.
        m_Status.Value = record switch
        {
            { rank: > 3 } => Localization.Waive,
            { type: c_Knockout, rank: 1 } => Localization.Promote,
            { type: c_Knockout } => Localization.KnockOut,
            _ => StringUtility.Format(Localization.ScoresAdd, record.point),
        };
    }
}

/// <summary>Binds the row of a match.</summary>
public class UnionRecordList_ItemTemplate
{
    public UnionMatchRecordItem m_Item;

    public void Bind(CommonDataCollection args) => m_Item.SetInfo(args.Get<UMMatchRecord>("Info"));
}

/// <summary>The matches of the player's guild in the preliminary.</summary>
public class QualifierRecord : Component
{
    public SceneObject m_content, m_NoInformationTips;
    public QualifierRecordItem m_ItemPrefabs;

    protected override void OnEnabled()
    {
        // Without a guild nothing is asked or listened to, so joining one has an effect only when
        // this is enabled again.
        if (!LocalDataCenter.InUnion) return;
        Ask();
        this.WhileShown().ListenToContest(Ask);
    }

    void Ask() => this.WhileShown().Send(new HttpRequestUnionMatchPreliminaryRecord(), SetRecord);

    void SetRecord(HttpResponseUnionMatchPreliminaryRecord answer) =>
        m_NoInformationTips.SetActive(m_content.Fill(m_ItemPrefabs, (answer.records ?? []).Index(), static (row, each) =>
            row.SetInfo(each.Index + 1, each.Item)).Count == 0);
}

public class QualifierRecordItem : Component
{
    const string c_Unknown = "--";

    public Text m_index, m_rank, m_point, m_time;
    public string m_IndexFormat, m_RankFormat;

    /// <summary>
    /// A null record still makes a row, with its number and "--" for the three figures.
    /// </summary>
    public void SetInfo(int index, UnionMatchPreliminaryRecord? record)
    {
        m_index.Value = StringUtility.Format(m_IndexFormat, index);
        m_rank.Value = StringUtility.Format(m_RankFormat, record == null ? c_Unknown : record.rank);
        m_point.Value = record == null ? c_Unknown : $"{record.point}";
        m_time.Value = record == null ? c_Unknown : UnionMatchUnionInfoItem.Duration(record.time);
    }
}
