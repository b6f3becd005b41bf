/*
 * Shows the lobby button while a registration or its award is due, and hides it otherwise. OnStart
 * listens to both refresh signals before it asks the servers, so that the answer arrives through
 * RefreshUI; what is already known is drawn at once. A click leads to the guide or, in strict
 * mode, to RealNameUICtrl.Verify.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the registration and its award, where the servers want one.</summary>
public class RealNameIcon : ActivityBaseButton
{
    bool autoShowRealNamePanel = true;

    static bool IsStrict => Settings is { useRigorousRealName: true };

    public void OnClicked()
    {
        if (!IsStrict) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.RealNameGuideUI, null, null, null);
        else RealNameUICtrl.Verify(static () => UILobby.Current?.ShowTips(Localization.RealNameFinished));
    }

    protected override void OnStart()
    {
        UIScope life = new(this);
        life.Listen(ref OnRealNameAwardInfoRefreshed, RefreshUI);
        life.Listen(ref OnRigorousRealNameInfoRefreshed, RefreshUI);
        Hide();
        if (IsStrict && RigorousRealNameInfo == null) RefreshRigorousRealNameInfo();
        else if (!IsStrict && RealNameAward == null && Settings is { isHideNameRegisterIcon: false }) RefreshRealNameAwardInfos();
        else RefreshUI();
    }

    void RefreshUI()
    {
        // In strict mode any state but 0 is due, though missing info isn't; otherwise a waiting
        // award (receiveSt 1) is enough, even for a registered player.
        bool due = IsStrict ? RigorousRealNameInfo is { state: not 0 } : RealNameAward?.receiveSt == 1 || PlayerInfo is { isRealName: false };
        Owner.SetActive(due && Settings is { isHideNameRegisterIcon: false });
        // A check that has failed asks for another try, once.
        if (!IsStrict || !autoShowRealNamePanel || RigorousRealNameInfo is not { state: > 1 }) return;
        autoShowRealNamePanel = false;
        if (!RealNameUICtrl.isVisible) JumpModuleManager.Inst?.JumpModule(OpenModuleType.RigorousRealName);
    }
}
