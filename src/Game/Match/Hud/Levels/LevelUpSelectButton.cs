/*
 * Shows a skill's icon, name and description, and reports a click with its place and skill.
 * SetInfo plays the reel for a new offer and swaps in the icon when it stops; the same offer shown
 * again skips the roll.
 */
namespace Game;

/// <summary>One skill of an offer. A reel rolls before its icon shows.</summary>
public class LevelUpSelectButton : Component
{
    const int c_LastCell = 5;

    public Image m_Icon;
    public Text m_NameTxt, m_DescTxt;
    public SlotMachine m_SlotMachine;

    /// <summary>Hears its place among the offered ones, and its skill.</summary>
    [NonSerialized] public ObjectCallback2<int, int>? OnClickCallback;

    int skillId, mIndex = -1, m_Level;

    public void SetInfo(int index, int skill, int level)
    {
        // Compared before the fields are overwritten. The index starts at -1, so the first offer
        // always rolls.
        bool again = (index, skill, level) == (mIndex, skillId, m_Level);
        (mIndex, skillId, m_Level) = (index, skill, level);
        if (LocalResources.FreebattleSkillTable.Find(skill) is not { } row) return;
        (m_Icon.Sprite, m_NameTxt.Value, m_DescTxt.Value) = (SpriteSource.Inst.FindSprite(row.Icon), row.Name, row.Desc);
        ShowReel(!again);
        // Stops at cell 5, or at the last sprite of a shorter reel: with four sprites, at 3.
        if (!again) m_SlotMachine.Play(Math.Min(c_LastCell, m_SlotMachine.m_Item.m_Sprites.Count - 1), () => ShowReel(false));
    }

    public void OnClick() => OnClickCallback?.Invoke(mIndex, skillId);

    void ShowReel(bool rolls)
    {
        m_Icon.Owner.SetActive(!rolls);
        m_SlotMachine.Owner.SetActive(rolls);
    }
}
