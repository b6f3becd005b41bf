using System.Globalization;
using LightUI;
using static GameMessages.RankType;

namespace Game;

/// <summary>A row of a <see cref="RankViewUI"/>. A template may leave out the columns that its rank does not have.</summary>
public class RankItem : Component
{
    public UIRankText m_Rank;
    public HeadItem m_Head;
    public SceneObject m_OwnMark;
    public FlowerButton? m_FlowerButton;

    /// <summary>A text, or a badge for the ranks of grades.</summary>
    public SceneObject m_Param1;
    public Text? m_Param2;
    public JackpotGiveItem? m_Give;

    /// <summary>Stands in for the first column of somebody without a rank.</summary>
    public SceneObject? m_NotInRankParam1;

    /// <summary>The first column in words.</summary>
    public static string ScoreOf(RankViewUI.Entry entry) => entry.Type switch
    {
        GRADE_LAST_RANK or MATCH_FAMOUS_RANK or GRADE_HIS_BEST_RANK or GRADE_RANK => LocalResources.GetGradeInfo((int)entry.Param1).Name,
        JACKPOT_BEAN_RANK or JACKPOT_WIN_RANK or FLOWER_STATE_RANK => StringUtility.FormatAmount(entry.Param1),
        // The older ranks come first in the numbering, up to this one.
        <= MATCH_ALL_RANK => Plain(entry.Param1),
        _ => "",
    };

    public static string DetailOf(RankViewUI.Entry entry) => entry.Type switch
    {
        FLOWER_STATE_RANK => UITimeText.GetFormatTimeShort(UtcTimeStamp.Now - (int)entry.Param2, true),
        CHAMPING_DAY_RANK or CHAMPING_WEEK_RANK or KILL_DAY_RANK or KILL_WEEK_RANK or FANS_DAY_RANK or FANS_WEEK_RANK
            or FLOWER_DAY_RANK or FLOWER_WEEK_RANK => Plain(entry.Param2),
        _ => "",
    };

    public void SetInfo(RankViewUI.Entry entry)
    {
        bool ranked = entry.Rank > 0;
        m_Rank.text = ranked ? $"{entry.Rank}" : Localization.NotInRank;
        m_Head.SetInfo(entry.Head);
        bool own = entry.Head.roleID == LocalDataCenter.MyRoleID;
        m_OwnMark.SetActive(own);
        m_FlowerButton?.SetFlowerInfo(entry.Head.roleID, entry.Head.name, npc: false);
        m_FlowerButton?.Owner.SetActive(!own);
        m_NotInRankParam1?.SetActive(!ranked);
        m_Param1.SetActive(ranked || m_NotInRankParam1 == null);
        m_Param1.Get<GradeItem>()?.SetGrade((int)entry.Param1, false);
        m_Param1.Get<Text>()?.Value = ScoreOf(entry);
        m_Param2?.Value = DetailOf(entry);
        m_Give?.SetInfo(entry.Head.roleID, entry.Head.name, (int)entry.Param2);
    }

    static string Plain(double number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>The binder of such rows.</summary>
public class RankViewUI_Row
{
    public RankItem m_Item;

    public void Bind(CommonDataCollection args) => m_Item.SetInfo(args.Get<RankViewUI.Entry>(RankViewUI.EntryKey));
}
