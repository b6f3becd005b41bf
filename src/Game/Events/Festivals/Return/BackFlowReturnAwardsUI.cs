using GameMessages;

namespace Game;

/// <summary>The presents that a player gets just for coming back.</summary>
public class BackFlowReturnAwardsUI : Component
{
    public Text m_TimeText;
    public SceneObject m_Awards;
    public DropItemUI m_ItemPrefab;

    /// <summary>To be claimed, claimed.</summary>
    public UIStateItem m_ButtonState;
    public MultiCommonRewardPopupUI commonRewardPopup;

    public void OnReceiveAwards() => this.WhileShown().Claim(
        static give => GameHttpManager.Inst?.Send(new HttpRequestReceiveReturnAwards(), answer => give(answer.items)), () =>
        {
            m_ButtonState.State = 1;
            BackFlowActivityContext.RequestRedPointModuleValue();
        }, null, commonRewardPopup);

    protected override void OnEnabled() => this.WhileShown().Send(new HttpRequestReturnAwards(), answer =>
    {
        m_ButtonState.State = answer.got ? 1 : 0;
        m_TimeText.Value = BackFlowActivityContext.Dates(answer.time);
        m_Awards.Fill(m_ItemPrefab, answer.awards);
    });
}
