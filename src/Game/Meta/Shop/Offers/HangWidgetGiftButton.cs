using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the packs of pendants. The lobby shows it during their sale.</summary>
public class HangWidgetGiftButton : Component
{
    public Text m_Time;

    public void OnClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.HangWidgetGift);

    protected override void OnEnabled() => m_Time.CountTo(Settings?.HangWidgetGiftEndTime ?? 0, () => Owner.SetActive(false), UITimeText.GetShortTime);
}
