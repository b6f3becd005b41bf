namespace Game;

/// <summary>A prize of the single arena. A special one glows.</summary>
public class SingleArenaAwardItem : Component
{
    public DropItemUI m_DropItem;
    public SceneObject m_ItemGlow;

    public void SetInfo(int id, int count, int glow)
    {
        m_DropItem.SetInfo(id, count);
        m_ItemGlow.SetActive(glow == 1);
    }
}
