using GameMessages;
using static Game.TurnTable;

namespace Game;

/// <summary>Turns one of the jackpot's wheels, and lists what others and the player have won on it.</summary>
public class JackpotAwardUI : UIEventListener, IExample
{
    const float c_SelectDelay = .1f, c_ResultDelay = .7f;

    public AudioItem m_ClickLotteryAudio, m_WheelStopAudio;
    public JackpotTurnTable m_TurnTable;
    public CommonRewardPopupUI m_RewardPopupUI;
    public JackpotRewardPageUI[] m_RewardPages = [];
    public UITabPage m_TabPage;
    public Text m_RuleText;

    /// <summary>By the wheel's type.</summary>
    public UIStateItem m_Names;
    public SceneObject m_BlockButton, m_EffectIdle, m_EffectStart, m_EffectStop;

    int m_SelectedGrid;

    public TableType TableType { get; private set; }

    IEnumerable<ExampleState> IExample.States => [new("supremacy", () => LoadTurnTable(TableType.Supremacy)) { MadeUp = true }];

    public override void OnEnterUI(int param)
    {
        SetEffectState(idle: true);
        m_EffectStop.SetActive(false);
        m_BlockButton.SetActive(false);
        m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);
    }

    public void LoadTurnTable(TableType type)
    {
        (TableType, m_Names.State, m_RuleText.Value) = (type, (int)type, JackpotWheel.Of(type).Rule);
        m_TurnTable.LoadTurnTable(type);
        m_TurnTable.SetUIState(type);
    }

    public void OnLottery()
    {
        if (this.IsDrawing()) return;
        if (JackpotWheel.Of(TableType).Status != JackpotWheel.Drawable)
        {
            UILobby.Current?.ShowTips(Localization.JackpotWheelTimesEmpty);
            return;
        }
        SoundManager.PlayOnce(m_ClickLotteryAudio);
        this.RunDraw(new HttpRequestJackpotWheelClick { type = (int)TableType }, Block, OnLotteryResponse, DoLotteryResult);
    }

    void IExample.ShowExample() => LocalPlayerDatabase.RefreshJackpotWheelInfo(Opening.Guard(() => LoadTurnTable(TableType.Normal)));

    void Block(bool turning)
    {
        m_BlockButton.SetActive(turning);
        foreach (JackpotRewardPageUI list in m_RewardPages)
            if (turning) list.StopRequestRewards();
            else list.StartRequestRewards();
    }

    void OnLotteryResponse(HttpResponseJackpotWheelClick answer, VoidCallback done)
    {
        Select(false);
        m_SelectedGrid = answer.gridID;
        SetEffectState(idle: false);
        m_TurnTable.StartTurn(answer.gridID, () =>
        {
            m_EffectStop.SetActive(true);
            SoundManager.PlayOnce(m_WheelStopAudio);
            SetEffectState(idle: true);
            this.WhileShown().After(c_SelectDelay, () => Select(true));
            this.WhileShown().After(c_ResultDelay, () => done());
        });
    }

    void DoLotteryResult(HttpResponseJackpotWheelClick answer)
    {
        m_EffectStop.SetActive(false);
        LocalPlayerDatabase.RefreshJackpotWheelInfo();
        CommonRewardPopupUI.Show(m_RewardPopupUI, null)?.AddDropItem(answer.itemID, answer.itemCount);
    }

    void Select(bool selected) => m_TurnTable.m_WheelItemDict.GetValueOrDefault(m_SelectedGrid)?.Selected(selected);

    void SetEffectState(bool idle)
    {
        m_EffectIdle.SetActive(idle);
        m_EffectStart.SetActive(!idle);
    }
}
