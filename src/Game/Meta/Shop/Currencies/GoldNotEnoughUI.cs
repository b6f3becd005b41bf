using GameMessages;

namespace Game;

/// <summary>Leads who lacks coins to the gold tree.</summary>
public class GoldNotEnoughUI : Component
{
    public void OnGotoGoldTree()
    {
        Owner.Get<UIPopup>()?.GoBack();
        if (GameRuntimeMP.InGame) UILobby.Current?.ShowTips(Localization.InGameGetGold);
        else JumpModuleManager.GoFromLobby(static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.GoldTree));
    }
}
