using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The final order of the week: three guilds on a podium, the others in a list.</summary>
public class UnionMatchResult : UIEventListener
{
    /// <summary>Each stands on a drum, which goes with it.</summary>
    public List<UnionBaseItem> m_Podium;
    public UnionMatchUnionInfoItem m_UnionItem;
    public SceneObject m_Content, m_Undecided;
    public Text m_SeasonTxt;

    public override void OnEnterUI(int param)
    {
        m_SeasonTxt.Value = StringUtility.Format(Localization.UnionMatchSessions, Settings?.umTime?.umSeason ?? 0);
        UpdateContent();
        // A result that was stored may be last week's.
        Opening.Send(new HttpRequestUnionMatchResult(), answer =>
        {
            LocalPlayerDatabase.UnionMatchResult = answer;
            UpdateContent();
        });
        if (UmBasicInfo?.mAwardRef == true) UnionMatchNewManager.GetResult();
    }

    void UpdateContent()
    {
        UnionBaseInfo[] ranks = LocalPlayerDatabase.UnionMatchResult?.ranks ?? [];
        foreach ((int place, UnionBaseItem guild) in m_Podium.Index())
        {
            guild.Owner.SetActive(place < ranks.Length);
            guild.SetInfo(ranks.ElementAtOrDefault(place));
        }
        m_Content.Fill(m_UnionItem, ranks.Index().Skip(m_Podium.Count), static (row, each) => row.SetInfo(each.Item, each.Index + 1, 0, 0));
        m_Undecided.SetActive(ranks.Length == 0);
    }
}
