using GameMessages;

namespace Game;

/// <summary>The banner of a horn, with who has blown it. One that recruits leads to the guild.</summary>
public class HornBroadcastItem : RelayChatMessageItem
{
    public SceneObject m_UnionCheckButton;

    public void OnClickUnionCheckButton() => Horns.ShowGuild(m_MessageData, this.WhileShown());

    protected override void UpdateUI()
    {
        base.UpdateUI();
        m_UnionCheckButton.SetActive(m_MessageData.hornType == HornType.UnionRecruit);
    }
}
