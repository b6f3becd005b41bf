using GameMessages;

namespace Game;

/// <summary>Waits for the players of any mode and variant.</summary>
public class GamePlayMatchUI : BattleRoyaleMatchUI, IExample
{
    /// <summary>Set by the template, or by whoever opens the page.</summary>
    public GamePlayMode m_Mode;
    public SpecialGameType m_Variant;

    protected override GamePlayMode Mode => m_Mode;

    /// <summary>On other days it would be sent back at once.</summary>
    string? IExample.Event => GameMode.Find(m_Mode, m_Variant) is { Day: > 0 } mode ? mode.Name : null;

    HttpRequestGamePlayMatchCancel CancelRequest => new() { mode = (int)m_Mode, specType = (int)m_SpecialType, areaID = m_BestAreaID };

    /// <param name="param">The mode's row; 0 for that of the template.</param>
    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        GameMode mode = param == 0 ? GameMode.Find(m_Mode, m_Variant) : LocalResources.GamePlayTableInfo.Get(param);
        m_Mode = mode.PlayMode;
        m_Variant = mode.SpecialType;
        SetSpecialType(m_Variant);
    }

    protected override void RequestCancelMatch(bool manual) => Cancel(CancelRequest, answer => OnCancelAnswered(answer.success, answer.roomId, manual));

    protected override void Withdraw() => GameHttpManager.Inst?.SendNoWait(CancelRequest);

    protected override void RequestMatchStatus() =>
        Ask(new HttpRequestGamePlayMatchStatus { mode = (int)m_Mode, specType = (int)m_SpecialType, areaID = m_BestAreaID }, answer =>
        {
            if (answer.isCancel) OnModeClosed();
            else OnStatus(answer.matched, answer.total, answer.roomId, answer.waitingMS / 1000f);
        });

    protected override void OnStartFailed(int roomID) => GoBack();
}
