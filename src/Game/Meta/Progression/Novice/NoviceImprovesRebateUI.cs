using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Some of the keys that went into the track come back the next day.</summary>
public class NoviceImprovesRebateUI : UIEventListener, IExample
{
    public Text m_Count, m_Limit;

    /// <summary>Gathering, claimable, full until tomorrow.</summary>
    public UIStateItem m_ButtonState;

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
        Opening.Listen(ref OnNoviceImprovesInfoChanged, RefreshUI);
        RefreshUI();
        Fetch();
    }

    public override void OnExitUI() => ModuleStatusTip.Inst?.RefreshStatus();

    public void RefreshUI()
    {
        if (NoviceImprovesInfo is not { } info) return;
        m_Count.Value = $"x{info.curRebateKey}";
        m_Limit.Value = StringUtility.Format(Localization.NoviceRebateLimit, info.maxRebateKey);
        m_ButtonState.Owner.SetActive(info.nextRebateTs > 0);
        m_ButtonState.State = info.curRebateKey >= 1 && UtcTimeStamp.Now > info.nextRebateTs ? 1 : info.curRebateKey == info.maxRebateKey ? 2 : 0;
    }

    public void OnClick() => Opening.Claim(Novice.Award.Rebate, 0, Fetch);

    static void Fetch() => ReqNoviceImprovesBasicsData();
}
