/*
 * Shows a group's guilds with the outcome for each, and opens either the bets or the details on a
 * click. SetInfo does all the drawing: it fills the rows first, because Guilds and CheckMatchOver
 * read the guilds back from them, and then settles the lines, the status and the bet button. The
 * bracket uses the same two members to find a guild's group and to see whether a round is decided.
 */
using GameMessages;

namespace Game;

/// <summary>Three guilds of the knockout, of which one goes on.</summary>
public class KnockoutGroup : Component
{
    /// <summary>
    /// Indexed by the number of a UnionMatchUnionInfoItem.Fate, so the colours must stay in that
    /// enum's order.
    /// </summary>
    static readonly Color[] s_Names = [Of(221, 219, 255), Of(168, 85, 18), Of(148, 144, 209)];

    public List<UnionMatchUnionInfoItem> m_infoItems;
    public UnionMatchUnionInfoItem? m_Winner;
    public SceneObject m_GambleBtn;
    public SceneObject? m_NormalLine, m_WinLine, m_Own;

    public UIState<Progress> m_Status;

    UnionMatchType m_type;
    /// <summary>
    /// 0 while there is no winner. SetInfo turns a negative ID into 0 too.
    /// </summary>
    int m_winnerId;

    /// <summary>Numbered as the servers tell it.</summary>
    public enum Progress { Quiet, Playing, NoWinner }

    /// <summary>
    /// Leaves out the vacant rows, so its length is the number of guilds present and may be below
    /// three.
    /// </summary>
    public UnionBaseInfo[] Guilds => [.. m_infoItems.Select(static row => row.UnionInfo).OfType<UnionBaseInfo>()];

    public void SetInfo(UnionMatchType type, IEnumerable<UnionBaseInfo> guilds, UnionBaseInfo? winner, int state)
    {
        (m_type, m_winnerId) = (type, Math.Max(0, winner?.unionID ?? 0));
        foreach ((int i, UnionMatchUnionInfoItem row) in m_infoItems.Index())
        {
            row.SetInfo(guilds.ElementAtOrDefault(i));
            bool vacant = row.UnionInfo == null;
            // An empty slot reads as still to be decided until the group has a winner or a state
            // other than 0, and as a bye from then on.
            if (vacant) row.m_NameText?.Value = m_winnerId == 0 && state == 0 ? "待定" : "轮空";
            // With guilds 5 and 7, a vacant row and 7 as the winner, the fates are Lost, Won and
            // Lost. Without a winner the two guilds are Open, while the vacant row is Lost, since
            // its missing ID doesn't equal 0.
            UnionMatchUnionInfoItem.Fate fate = m_winnerId == 0 && !vacant ? UnionMatchUnionInfoItem.Fate.Open
                : row.UnionInfo?.unionID == m_winnerId ? UnionMatchUnionInfoItem.Fate.Won : UnionMatchUnionInfoItem.Fate.Lost;
            row.m_BG?.State = fate;
            row.m_NameText?.Color = s_Names[(int)fate];
            row.m_NormalLine?.SetActive(fate != UnionMatchUnionInfoItem.Fate.Won);
            row.m_WinLine?.SetActive(fate == UnionMatchUnionInfoItem.Fate.Won);
        }
        m_Winner?.SetInfo(winner);
        m_Winner?.Owner.SetActive(m_winnerId > 0);
        m_NormalLine?.SetActive(m_winnerId == 0);
        m_WinLine?.SetActive(m_winnerId > 0);
        m_Own?.SetActive(Guilds.Any(static guild => LocalDataCenter.IsMyUnion(guild.unionID)));
        bool isNext = type == UnionMatchTypeManager.GetMatchType() && !CheckMatchOver();
        // The servers' 0 becomes Playing while this round's matches run and the group is
        // undecided. Any other state is shown as it came.
        m_Status.State = state == 0 && isNext && UnionMatchTypeManager.IsMatching() ? Progress.Playing : (Progress)state;
        m_GambleBtn.SetActive(isNext && !UnionMatchTypeManager.IsMatching());
    }

    /// <summary>
    /// A group without guilds has nothing left to play and counts as over, or it would keep its
    /// round from ending early.
    /// </summary>
    public bool CheckMatchOver() => Guilds.Length == 0 || m_winnerId > 0;

    public void OnClickGamble()
    {
        if (Guilds.Length < 2) UILobby.Current?.ShowTips(Localization.UnionMatchNotEnoughTeam);
        else UILobby.Show<UnionMatchGambleUI>(Templates.Find(nameof(UnionMatchGambleUI)))?.Init(Guilds);
    }

    /// <summary>A card that has no room for a button of its own takes the bets too.</summary>
    public void OnClickShowDetial()
    {
        // With fewer than two guilds OnClickGamble only shows a tip. The bets also open if the
        // active mark for them has no Button of its own to be clicked.
        if (Guilds.Length < 2 || m_GambleBtn.ActiveSelf && m_GambleBtn.Get<Button>() == null) OnClickGamble();
        else UILobby.Show<KnockoutGroupDetail>(Templates.Find(nameof(KnockoutGroupDetail)))?.Init(Guilds, m_type, m_winnerId, m_Status.State == Progress.NoWinner);
    }

    static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, 1);
}
