using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way to the player's own bonus of medals, for as long as that lasts.</summary>
public class PTokenPersonBuffIcon : ActivityBaseButton
{
    public const string TipsKey = "PTokenPersonBuffIconTipsKey";

    /// <summary>A bonus with no more seconds than these isn't announced.</summary>
    const int c_TooShort = 1800;

    static MedalActivityData? Buff => MedalActivityInfo?.mActivityPersonal;

    /// <summary>Tells of each bonus once, and leads to its page. False when there is nothing to tell.</summary>
    public static bool TryAnnounce()
    {
        if (Buff is not { TimeLeft: > c_TooShort } buff || GetPrefValue(TipsKey + buff.endDate)) return false;
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenPersonalBuffPopup, null, null, null);
        UILobby.Current?.CurrentPopup()?.OnCloseOnce += static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.PTokenPersonalBuff);
        SetPrefValue(TipsKey + buff.endDate, 1);
        return true;
    }

    protected override void OnStart()
    {
        new UIScope(this).Follow(ref OnMedalActivityInfoChange, TryShow);
    }

    public void TryShow() => TryShowButton(0, Buff?.endDate ?? 0, Settings?.pTokenPersonalBuffGrade ?? 0, 0);

    public void OnClick()
    {
        if (Buff is { TimeLeft: > 0 }) JumpModuleManager.Inst?.JumpModule(OpenModuleType.PTokenPersonalBuff);
    }
}
