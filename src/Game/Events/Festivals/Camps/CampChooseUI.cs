/*
 * Lets the player pick one card and so join the camp that the server's answer names. A press marks
 * a card, OnOKClick sends its index, and the answer runs OnChoose, which turns the cards while
 * m_Block is active, until HideBlock brings the button back. The camp is kept in CampAgainstUI,
 * where HideBlock reads it to choose the button's step. Leaving the page notes there that a choice
 * was made and raises its refresh.
 */
using GameMessages;

namespace Game;

/// <summary>Three cards, face down. The servers say which camp the chosen one holds.</summary>
public class CampChooseUI : UIEventListener, IExample
{
    /// <summary>Marks the chosen card; its state behind the last marks none.</summary>
    public UIStateItem m_ChooseTip;

    public enum Step { Choosing, Enter }

    public UIState<Step> m_ButtonState;

    // One of each for a card: its face by camp, and what turns it.
    public UIState<CampAgainstUI.Camp>[] m_Faces;
    public Animator[] m_Cards;

    public SceneObject m_Block;
    public float m_HideBlockTime;

    /// <summary>
    /// Index of the marked card, or -1 for none. Choose changes it together with the mark, so the
    /// two agree.
    /// </summary>
    int m_Choice = -1;
    bool m_HasChosen;

    string IExample.Event => nameof(OpenModuleType.CampAgainst);

    public override void OnEnterUI(int param)
    {
        m_HasChosen = false;
        Choose(-1);
        foreach (Animator card in m_Cards) card.Play("Back");
        HideBlock();
    }

    public override void OnExitUI()
    {
        // With |= a visit without a choice leaves a flag that was set earlier as it is.
        CampAgainstUI.m_ChooseGuideStart |= m_HasChosen;
        CampAgainstUI.m_OnRefresh.Raise();
    }

    public void OnChooseClick(int index)
    {
        // A second press on the marked card takes the mark off. Once an answer has come, presses
        // are ignored until the page is entered again.
        if (!m_HasChosen) Choose(index == m_Choice ? -1 : index);
    }

    public void OnOKClick()
    {
        // Copied, because m_Choice can change before the answer comes and OnChoose resets it,
        // while the card to turn is the one that was sent.
        int choice = m_Choice;
        if (choice < 0) UILobby.Current?.ShowTips(Localization.CardNotChooseTips);
        else
            Opening.OnceForPlayer(new HttpRequestCampChoose { choice = choice }, answer =>
            {
                m_HasChosen = true;
                CampAgainstUI.m_BaseInfo?.myCamp = answer.result;
                OnChoose(choice, (CampAgainstUI.Camp)answer.result);
                CampAgainstUI.RefreshBaseInfo();
            });
    }

    /// <summary>The page would only ask again, so the way out leads home.</summary>
    public void OnHomeClick() => UILobby.Current?.GoHome(true);

    void Choose(int index) => m_ChooseTip.State = (m_Choice = index) < 0 ? m_Cards.Length : index;

    void OnChoose(int choice, CampAgainstUI.Camp result)
    {
        Choose(-1);
        m_ButtonState.m_Widget.Owner.SetActive(false);
        m_Block.SetActive(true);
        for (int i = 0; i < m_Cards.Length; i++)
        {
            // With choice 1 and RED, card 1 shows RED and the others its opposite.
            m_Faces[i].State = i == choice ? result : CampAgainstUI.GetOppositeCamp(result);
            m_Cards[i].Trigger(i == choice ? "RotateCardChoose" : "RotateCard");
        }
        Opening.After(m_HideBlockTime, HideBlock);
    }

    void HideBlock()
    {
        m_Block.SetActive(false);
        m_ButtonState.m_Widget.Owner.SetActive(true);
        m_ButtonState.State = CampAgainstUI.MyCamp == CampAgainstUI.Camp.NONE ? Step.Choosing : Step.Enter;
    }

    void IExample.ShowExample() => CampAgainstUI.RefreshBaseInfo(Opening.Guard(HideBlock));

    IEnumerable<ExampleState> IExample.States => [new("turned", () => OnChoose(1, CampAgainstUI.Camp.RED)) { MadeUp = true }];
}
