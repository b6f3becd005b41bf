/*
 * Shows the keys that are to come back and lets the player claim them. RefreshUI draws count,
 * limit and button from NoviceImprovesInfo, and runs when that changes; entering the popup and a
 * claim both fetch it anew.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Some of the keys that went into the track come back the next day.</summary>
public class NoviceImprovesRebateUI : UIEventListener, IExample
{
    public enum Rebate { Gathering, Take, Full }

    public Text m_Count, m_Limit;

    public UIState<Rebate> m_ButtonState;

    string IExample.Event => nameof(GameMessages.OpenModuleType.NoviceImprovesLogin);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("claimable", () =>
        {
            (NoviceImprovesInfo!.curRebateKey, NoviceImprovesInfo.nextRebateTs) = (2, UtcTimeStamp.Now - 1);
            RefreshUI();
        }) { MadeUp = true },
    ];

    public override void OnEnterUI(int param)
    {
        Opening.Follow(ref OnNoviceImprovesInfoChanged, RefreshUI);
        Fetch();
    }

    public override void OnExitUI() => ModuleStatusTip.Inst?.RefreshStatus();

    public void RefreshUI()
    {
        if (NoviceImprovesInfo is not { } info) return;
        m_Count.Value = $"x{info.curRebateKey}";
        m_Limit.Value = StringUtility.Format(Localization.NoviceRebateLimit, info.maxRebateKey);
        m_ButtonState.m_Widget.Owner.SetActive(info.nextRebateTs > 0);
        // Being due wins over being full: 2 keys with a time one second ago give Take, even if 2
        // is the limit. Before that time the button tells only whether the limit is reached. With
        // a time of 0 the state may be Take, but the line above has hidden the button.
        if (info.curRebateKey >= 1 && UtcTimeStamp.Now > info.nextRebateTs) m_ButtonState.State = Rebate.Take;
        else m_ButtonState.State = info.curRebateKey == info.maxRebateKey ? Rebate.Full : Rebate.Gathering;
    }

    public void OnClick() => Opening.Claim(Novice.Award.Rebate, 0, Fetch);

    static void Fetch() => ReqNoviceImprovesBasicsData();
}
