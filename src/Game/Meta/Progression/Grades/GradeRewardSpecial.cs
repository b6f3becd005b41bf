namespace Game;

/// <summary>A single special item among a season's presents is called by its name.</summary>
public class GradeRewardSpecial : Component
{
    public Text m_Amount;

    public void SetInfo(int id, int num)
    {
        if (num != 1 || LocalResources.DropItemTable.Find(id) is not { } item) return;
        m_Amount.Owner.SetActive(true);
        m_Amount.Value = item.Name;
    }
}
