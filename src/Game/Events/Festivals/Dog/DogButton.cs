/*
 * Decides when the lobby shows the way to the dog and which page a press opens. Show sets timers
 * to run itself again when the tributes end and when the rewards begin. During the rewards the
 * server's count of tributes decides.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the dog: for all while it is fed, and while it gives for those who have fed it.</summary>
public class DogButton : EventDoor
{
    static bool IsTribute => TimeWindow.Of(Settings?.dogTributeTime, Includes.Begin).IsOpen;
    static TimeWindow Reward => TimeWindow.Of(Settings?.dogRewardTime, Includes.Begin);

    public override void Show()
    {
        // Show may be called while its own timer still waits, so that one is dropped before
        // another is set.
        this.Cancel(Show);
        Owner.SetActive(IsTribute);
        if (IsTribute) this.After(Settings!.dogTributeTime.endDate - UtcTimeStamp.Now, Show);
        else if (Reward.IsAhead) this.After(Reward.First - UtcTimeStamp.Now, Show);
        else if (Reward.IsOpen) GameHttpManager.Inst?.SendNoWait(new HttpRequestDogInfo(), answer => Owner.SetActive(answer.hadTributeTimes > 0));
    }

    public void OnClick()
    {
        if (IsTribute) JumpModuleManager.Inst?.JumpModule(OpenModuleType.DogTribute);
        else if (Reward.IsOpen) JumpModuleManager.Inst?.JumpModule(OpenModuleType.DogAward);
        ReportClickEvent("43");
    }

    /// <summary>
    /// One window spans both halves, from the first tribute to the last reward; a date that isn't
    /// set counts as 0.
    /// </summary>
    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) =>
        (new(settings.dogTributeTime?.beginDate ?? 0, settings.dogRewardTime?.endDate ?? 0), settings.dogUnlockGrade);

    protected override bool HasNews(ModuleStatusTip states) => states.GetRedPoint(ModuleType.DOG_ACTIVITY, 0);
}
