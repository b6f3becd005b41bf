using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the koi's lucky bags, with the time that is left.</summary>
public class KoiFishButton : EventDoor
{
    public Text m_Time;

    public void OnClick()
    {
        // The page opens in any case: a bag that was paid can still be received.
        StillRuns();
        ReportClickEvent("58");
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.KoiFishActivity);
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.koiFishGiftActivityTime, settings.divinationGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetValue(ModuleType.KOI_FISH_ACTIVITY, 0) > 0;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_Time.CountTo(Settings?.koiFishGiftActivityTime?.endDate ?? 0, null,
            static left => StringUtility.Format(Localization.TipsRemainTime, UITimeText.GetShortTime(left)));
    }
}
