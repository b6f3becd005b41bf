using GameMessages;

namespace Game;

/// <summary>Leads from the anniversary to the store.</summary>
public class CollectionJumpUI : Component
{
    public OpenModuleType m_Type = OpenModuleType.DirectStore;

    public void OnClick() => JumpModuleManager.Inst?.JumpModule(m_Type);
}
