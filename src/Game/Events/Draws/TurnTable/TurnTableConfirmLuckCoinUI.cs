using GameMessages;

namespace Game;

/// <summary>Leads a player who is short of lucky coins back to the wheel.</summary>
public class TurnTableConfirmLuckCoinUI : Component
{
    VoidCallback? OnConfirm;

    public void OnComplete(VoidCallback? onConfirm) => OnConfirm = onConfirm;

    public void OnClickConfirm()
    {
        UILobby.Current?.GoHome(true);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryActivities, subModule: (int)OpenModuleType.Carnival);
        OnConfirm?.Invoke();
    }
}
