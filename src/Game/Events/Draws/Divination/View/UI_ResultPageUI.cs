/*
 * Lets one panel serve several occasions. Setting State switches the layout, shows or hides the
 * prize list and the buttons, and picks the small button's text; what a click then does is decided
 * by DivinationActivityUI, which reads State.
 */
using Game;

namespace RezeDoZe;

public enum DivinationEnumResultPageUIState { Robbed, EncounterBoss, GetAward, GiveUp, WelCome, Help }

/// <summary>What lies over the house: the boss, the end of a run, the question before leaving, the welcome and the rules.</summary>
public class UI_ResultPageUI : Component
{
    public UIState<DivinationEnumResultPageUIState> m_UIState;
    public SceneObject m_AwardList;
    public UI_AwardItem m_AwardItem;
    public Button m_SmallButton, m_SmallButton02, m_Close;
    public Text m_SmallButtonText, m_WelcomDate;
    public string m_GiveUpText = "", m_RobbedText = "", m_CollectText = "";
    public UI_DiviningButton m_BigButton;
    public VariableText m_WelcomeSession, m_desc;

    public DivinationEnumResultPageUIState State
    {
        get => m_UIState.State;
        set
        {
            m_UIState.State = value;
            bool asks = value == DivinationEnumResultPageUIState.GiveUp;
            // This and the small button's test compare by enum order: prizes show from Robbed to
            // GiveUp, the small button for Robbed, EncounterBoss and GiveUp. Reordering the enum
            // would change both.
            m_AwardList.SetActive(value < DivinationEnumResultPageUIState.WelCome);
            m_BigButton.Owner.SetActive(value is DivinationEnumResultPageUIState.EncounterBoss or DivinationEnumResultPageUIState.GetAward);
            m_SmallButton.Owner.SetActive(asks || value < DivinationEnumResultPageUIState.GetAward);
            m_SmallButtonText.Value = asks ? m_CollectText : value == DivinationEnumResultPageUIState.Robbed ? m_RobbedText : m_GiveUpText;
            m_SmallButton02.Owner.SetActive(asks);
        }
    }
}
