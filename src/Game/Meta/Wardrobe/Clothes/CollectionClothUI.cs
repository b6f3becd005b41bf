using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Leads from the anniversary to the event around clothes, once they are open to the player.</summary>
public class CollectionClothUI : Component
{
    public OpenModuleType m_Type = OpenModuleType.ClothActivityUp;

    public void OnClick()
    {
        int needed = Settings?.clothUnlockGrade ?? 0;
        if (PlayerInfo?.bestGrade >= needed) JumpModuleManager.Inst?.JumpModule(m_Type);
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.CollectionClothActivityTip, LocalResources.GetGradeInfo(needed).Name));
    }
}
