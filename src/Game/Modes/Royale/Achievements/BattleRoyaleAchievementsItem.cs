/*
 * Fills one badge from a table row and the player's record, and hands a press on to the page above
 * it. The list binds through BattleRoyaleAchievementsUI_ItemTemplate, whose keys "index", "data"
 * and "showline" must match those that UpdateView writes.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>An achievement's badge with its stars.</summary>
public class BattleRoyaleAchievementsItem : Component
{
    public enum Progress { Ahead, Count }

    public Text m_Title;
    public Image m_Bg;
    public UIState<Progress> m_AchiveSt;
    public SceneObject m_Line;
    public SceneObject[] m_stars;

    /// <summary>The template's text is the format.</summary>
    public Text m_Times;

    BattleRoyaleAchievement? m_Row;
    Achievement? m_Achivement;
    /// <summary>
    /// Taken from m_Times on the first SetInfo that finds a row, because that call overwrites the
    /// text. A tile bound again still needs the format, not the last number.
    /// </summary>
    string? m_TimesFormat;

    public void SetInfo(int index, Achievement? achivement, bool showline)
    {
        (m_Row, m_Achivement) = (LocalResources.BattleRoyaleAchievementTable.Find(index), achivement);
        // An id without a row leaves the tile's looks as they were, and the null m_Row makes
        // OnClick do nothing.
        if (m_Row == null) return;
        int stars = BattleRoyaleAchievementsUI.StarsOf(achivement, m_Row);
        (m_Title.Value, m_Title.Color, m_Title.OutlineColor) = (m_Row.name, m_Row.color, m_Row.outlineColor);
        for (int i = 0; i < m_stars.Length; i++) m_stars[i].SetActive(i < stars);
        m_Times.Value = StringUtility.Format(m_TimesFormat ??= m_Times.Value, achivement?.num ?? 0);
        m_AchiveSt.State = stars > 0 ? Progress.Count : Progress.Ahead;
        m_Bg.Sprite = SpriteSource.Inst.FindSprite(m_Row.icon);
        m_Line.SetActive(showline);
    }

    public void OnClick()
    {
        if (m_Row != null) Owner.GetAbove<BattleRoyaleAchievementsUI>()?.OnItemClick(m_Achivement, m_Row, Owner);
    }
}

public class BattleRoyaleAchievementsUI_ItemTemplate
{
    public BattleRoyaleAchievementsItem m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args.Get<int>("index"), args.Get<Achievement>("data"), args.Get<bool>("showline"));
}
