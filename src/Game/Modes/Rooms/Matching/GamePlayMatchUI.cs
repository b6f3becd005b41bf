using GameMessages;

namespace Game;

/// <summary>Waits for the players of any mode and variant.</summary>
public class GamePlayMatchUI : BattleRoyaleMatchUI, IExample
{
    /// <summary>Its template or whoever opens it says which.</summary>
    public GamePlayMode m_Mode;
    public SpecialGameType m_Variant;

    protected override GamePlayMode Mode => m_Mode;

    /// <summary>On other days it would be sent back at once.</summary>
    string? IExample.Event => m_Mode == GamePlayMode.GEM_BATTLE ? nameof(OpenModuleType.GemBattleModeIntro)
        : m_Variant == SpecialGameType.LARGE_HEAD ? nameof(OpenModuleType.LargeHeadModeIntro)
        : m_Variant == SpecialGameType.SINGLE_2 ? nameof(OpenModuleType.SingleFree2ModeIntro) : null;

    HttpRequestGamePlayMatchCancel CancelRequest => new() { mode = (int)m_Mode, specType = (int)m_SpecialType, areaID = m_BestAreaID };

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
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
