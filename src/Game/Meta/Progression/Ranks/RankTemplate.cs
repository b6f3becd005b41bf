/*
 * Draws one record of a rank into whichever parts its template has. SetInfo finds the kind of
 * rank, marks the player's own row, and then fills the columns by kind, since the same parameter
 * may be a grade, a percentage, a guild or plain text. HeadOf and Number also serve RankPodium, so
 * a change to them reaches both.
 */
using System.Globalization;
using GameMessages;
using static GameMessages.RankType;

namespace Game;

/// <summary>A row of a rank: place, player, and up to three columns whose meaning depends on the rank. A template may leave out any part.</summary>
public class RankTemplate : Component
{
    /// <summary>Without one it is that of the list around it.</summary>
    public RankType m_RankType;
    public RunkNumText? m_Rank;
    public HeadItem? m_Head;
    public SceneObject? m_Param1, m_Param2, m_Param3;
    public UnionBaseItem? m_UnionBaseItem;

    /// <summary>For the kings of a guilds' contest; a place that no guild has yet is nameless.</summary>
    public enum Guild { Scored, Unscored, Nameless }
    public UIState<Guild>? m_ItemState;

    /// <summary>Shown on the player's own row.</summary>
    public SceneObject? m_OwnMark;

    public void SetInfo(RankMsgInfo info, int tabType)
    {
        m_Rank?.SetRunkNum(info.rank);
        m_Head?.SetInfo(HeadOf(info.headInfo));
        RankPageViewUI? view = Owner.GetAbove<RankPageViewUI>();
        // A type set on the template wins; 0 stands for unset and takes that of the surrounding
        // list, if there is one.
        RankType kind = m_RankType == 0 && view != null ? view.m_RankType : m_RankType;
        // Guild ranks compare guilds, the others players. InUnion is asked first, so that a row
        // without a guild, whose id counts as 0, is not marked for a player who has none.
        m_OwnMark?.SetActive(kind is UNION_RANK or UNION_MATCH_RANK or UNION_MATCH_KING_GAME_RANK or UNION_MATCH_NORMAL_GAME_RANK
            ? LocalDataCenter.InUnion && LocalDataCenter.IsMyUnion(info.unionInfo?.unionID ?? 0) : info.headInfo?.roleID == LocalDataCenter.MyRoleID);
        switch (kind)
        {
            case GRADE_RANK:
                m_Param1?.Get<GradeItem>()?.SetGrade(Number(info.param1), false);
                break;
            case MESS_GRAGE_RANK:
                m_Param1?.Get<BRGradeItem>()?.SetInfo(Number(info.param1));
                break;
            case var type and (MVP_RANK or KILL_RANK):
                m_Param1?.Get<RankingStateUI>()?.SetRankingChange(Number(info.param1));
                // Only the MVP rank's second column is a percentage; otherwise both kinds share
                // their layout.
                Write(m_Param2, type == MVP_RANK ? info.param2 + "%" : info.param2);
                Write(m_Param3, info.param3);
                break;
            case SEND_GIFT_RANK or RECEIVE_GIFT_RANK:
                Write(m_Param1, info.param1);
                // The second column is a mark here and not a text: places 1 to 3 show it on tab 0,
                // while place 4, or any place on another tab, does not.
                m_Param2?.SetActive(info.rank is >= 1 and <= 3 && tabType == 0);
                break;
            case MESS_RANK or >= MESS_RANK_GROUP and <= MESS_RANK_BOMB:
                Write(m_Param1, info.param1 + "%");
                Write(m_Param2, info.param2);
                break;
            case UNION_RANK or UNION_MATCH_RANK:
                ShowGuildLevel(Number(info.param1));
                m_Param2?.Get<UnionBaseItem>()?.SetInfo(Json.TryRead<UnionBaseInfo>(info.param2 ?? ""));
                break;
            case UNION_MATCH_KING_GAME_RANK:
                // Tabs 0 and 1 have scores. Tab 2 has none, and neither has a row without a tab
                // page around it, as null matches neither number.
                ShowContest(info, withScores: view?.m_UITabPage?.GetSelectedTabIndex() is 0 or 1);
                break;
            case UNION_MATCH_NORMAL_GAME_RANK:
                ShowContest(info, withScores: true);
                break;
            default:
                Write(m_Param1, info.param1);
                Write(m_Param3, info.param3);
                break;
        }
    }

    /// <summary>The rank may be older than the picture that the player has now.</summary>
    internal static HeadInfo HeadOf(HeadInfo? head)
    {
        head ??= new HeadInfo();
        // Writes into the record that was passed in, so its other holders see the new picture too.
        if (head.roleID == LocalDataCenter.MyRoleID && LocalPlayerDatabase.PlayerInfo?.publicInfo is { } mine) head.icon = mine.icon;
        return head;
    }

    /// <summary>
    /// Missing or unreadable text counts as 0: "12" gives 12, while null, "" and "1.5" give 0.
    /// </summary>
    internal static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    void ShowGuildLevel(int level)
    {
        if (m_Param1?.Get<Image>() is not { } image) return;
        // At least 1, because Clamp throws when its upper bound is below its lower one, as it
        // would be with an empty table. With 10 levels, level 0 takes the icon of 1 and level 12
        // that of 10.
        int highest = Math.Max(LocalResources.UnionTable.Count, 1);
        image.Sprite = SpriteSource.Inst.FindSprite(LocalResources.UnionTable.Get(Math.Clamp(level, 1, highest)).Icon);
        image.SetNativeSize();
    }

    void ShowContest(RankMsgInfo info, bool withScores)
    {
        // Without scores the columns are emptied rather than skipped, so that no text of an
        // earlier record stays.
        Write(m_Param1, withScores ? info.param1 : "");
        Write(m_Param2, withScores ? info.param2 : "");
        m_UnionBaseItem?.SetInfo(info.unionInfo);
        // A missing name or icon alone makes the place nameless, whether or not scores are shown.
        if (string.IsNullOrEmpty(info.unionInfo?.name) || string.IsNullOrEmpty(info.unionInfo.icon)) m_ItemState?.State = Guild.Nameless;
        else m_ItemState?.State = withScores ? Guild.Scored : Guild.Unscored;
    }

    /// <summary>
    /// Does nothing if the template lacks the column or the column has no Text.
    /// </summary>
    static void Write(SceneObject? column, string? text) => column?.Get<Text>()?.Value = text;
}
