namespace Game;

/// <summary>What a skill measures, before and after it rose.</summary>
public class MessAttributeItem : Component
{
    public Image m_Icon;
    public Text m_Title, m_AttrValue, m_LvlUpValue;

    /// <summary>Shows the first of the skill's attributes that has a number, or hides.</summary>
    /// <param name="row">Its attributes are a title and a format, parted by a blank.</param>
    /// <param name="lvl">From which it rose.</param>
    public void SetData(BRSkillConfigTableInfo row, int lvl)
    {
        int index = Array.FindIndex(row.ShowAttrs, static text => text.Contains("{0}", StringComparison.Ordinal));
        Owner.SetActive(index >= 0);
        if (index < 0) return;
        string[] parts = row.ShowAttrs[index].Split(' ', 2);
        float before = row.LvlAttrs.ElementAtOrDefault(lvl), after = row.LvlUpAttrs.ElementAtOrDefault(lvl);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.ShowAttrIcons.ElementAtOrDefault(index));
        m_Title.Value = parts.Length > 1 ? parts[0] : "";
        m_AttrValue.Value = StringUtility.Format(parts[^1], before);
        m_LvlUpValue.Value = after <= 0 ? "" : after == before ? Localization.UnClockNewSkillSkins : StringUtility.Format(row.AttrStr, after);
    }
}
