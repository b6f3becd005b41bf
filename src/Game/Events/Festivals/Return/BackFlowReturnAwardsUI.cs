/*
 * Lists the presents for coming back and takes them all in one claim. OnEnabled asks for them and
 * whether they were taken. OnReceiveAwards gives the claim a function that sends the request and
 * passes the items on, and another that switches the button and refreshes the module's state for
 * the red points.
 */
using GameMessages;

namespace Game;

/// <summary>The presents that a player gets just for coming back.</summary>
public class BackFlowReturnAwardsUI : Component
{
    public Text m_TimeText;
    public SceneObject m_Awards;
    public DropItemUI m_ItemPrefab;

    public enum Presents { TakeAll, Taken }

    public UIState<Presents> m_ButtonState;
    public MultiCommonRewardPopupUI commonRewardPopup;

    public void OnReceiveAwards() => this.WhileShown().Claim(
        static give => GameHttpManager.Inst?.Send(new HttpRequestReceiveReturnAwards(), answer => give(answer.items)), () =>
        {
            m_ButtonState.State = Presents.Taken;
            BackFlowActivityContext.RequestRedPointModuleValue();
        }, null, commonRewardPopup);

    protected override void OnEnabled() => this.WhileShown().Send(new HttpRequestReturnAwards(), answer =>
    {
        m_ButtonState.State = answer.got ? Presents.Taken : Presents.TakeAll;
        m_TimeText.Value = BackFlowActivityContext.Dates(answer.time);
        m_Awards.Fill(m_ItemPrefab, answer.awards);
    });
}
