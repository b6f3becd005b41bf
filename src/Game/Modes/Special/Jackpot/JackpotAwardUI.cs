/*
 * Runs a draw on the wheel that LoadTurnTable chose. OnLottery checks that the wheel can be turned
 * and sends the request; the answer's grid tells PrizeWheel where to turn, and DoLotteryResult
 * then shows the prize. TableType links these steps, so LoadTurnTable must come before a draw.
 */
using GameMessages;
using static Game.TurnTable;

namespace Game;

/// <summary>Turns one of the jackpot's wheels, and lists what others and the player have won on it.</summary>
public class JackpotAwardUI : UIEventListener, IExample
{
    public AudioItem m_ClickLotteryAudio, m_WheelStopAudio;
    public JackpotTurnTable m_TurnTable;
    public CommonRewardPopupUI m_RewardPopupUI;
    public JackpotRewardPageUI[] m_RewardPages = [];
    public UITabPage m_TabPage;
    public Text m_RuleText;

    /// <summary>By the wheel's type.</summary>
    public UIStateItem m_Names;
    public SceneObject m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop;

    public TableType TableType { get; private set; }

    /// <summary>
    /// Built at first use and then kept, so every call works on the same wheel and effects.
    /// </summary>
    PrizeWheel Wheel => field ??= new(m_TurnTable, m_RewardPages, m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop, m_WheelStopAudio);

    IEnumerable<ExampleState> IExample.States => [new("supremacy", () => LoadTurnTable(TableType.Supremacy)) { MadeUp = true }];

    public override void OnEnterUI(int param)
    {
        SetEffectState(idle: true);
        Wheel.ShowStopEffect(false);
        m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);
    }

    public void LoadTurnTable(TableType type)
    {
        (TableType, m_Names.State, m_RuleText.Value) = (type, (int)type, JackpotWheel.Of(type).Rule);
        // The wheel's own table and look must follow the type set above, since the request sends
        // that type while this table shows the result.
        m_TurnTable.LoadTurnTable(type);
        m_TurnTable.SetUIState(type);
    }

    public void OnLottery()
    {
        // A press while a draw is running is ignored, so one draw cannot start a second.
        if (this.IsDrawing()) return;
        if (JackpotWheel.Of(TableType).Status != JackpotWheel.Drawable)
        {
            UILobby.Current?.ShowTips(Localization.JackpotWheelTimesEmpty);
            return;
        }
        SoundManager.PlayOnce(m_ClickLotteryAudio);
        // The turn is handed "done" to report its end, and the answer goes on to DoLotteryResult
        // for the prize.
        this.RunDraw(new HttpRequestJackpotWheelClick { type = (int)TableType }, Wheel.SetBlockBtn,
            (answer, done) => Wheel.Turn(answer.gridID, done), DoLotteryResult);
    }

    void IExample.ShowExample() => LocalPlayerDatabase.RefreshJackpotWheelInfo(Opening.Guard(() => LoadTurnTable(TableType.Normal)));

    void DoLotteryResult(HttpResponseJackpotWheelClick answer)
    {
        Wheel.ShowStopEffect(false);
        // The draw may have changed the wheel's status, which the next press checks before it
        // sends anything.
        LocalPlayerDatabase.RefreshJackpotWheelInfo();
        CommonRewardPopupUI.Show(m_RewardPopupUI, null)?.AddDropItem(answer.itemID, answer.itemCount);
    }

    void SetEffectState(bool idle) => Wheel.SetEffectActive(idle);
}
