namespace Game;

/// <summary>A rank in the look of its group: the first, the next two, the rest up to eight, all others.</summary>
public class RunkNumText : Component
{
    public enum Group { Gold, Silver, Blue, Plain }

    public UIState<Group> m_UIStateItem;
    public Text m_Text1, m_Text2, m_Text3, m_Text4;

    /// <summary>Lies over the silver of the second for the third.</summary>
    public SceneObject m_Bronze;

    public void SetRunkNum(int num)
    {
        m_Text1.Value = m_Text2.Value = m_Text3.Value = m_Text4.Value = num < 1 ? Localization.NotInRank : $"{num}";
        m_UIStateItem.State = num switch { 1 => Group.Gold, 2 or 3 => Group.Silver, >= 4 and <= 8 => Group.Blue, _ => Group.Plain };
        m_Bronze.SetActive(num == 3);
    }
}
