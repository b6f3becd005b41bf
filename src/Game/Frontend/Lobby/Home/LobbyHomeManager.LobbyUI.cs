namespace Game;

public partial class LobbyHomeManager
{
    /// <summary>The way to play, and what players see of it who still learn the game.</summary>
    public enum StartPanel { Usual, Learning }

    /// <summary>The widgets of the home. A template may leave out any.</summary>
    [Serializable]
    public class LobbyUI
    {
        public UIState<StartPanel>? m_StartPanel;
        public SceneObject? m_ButtonsPanel, m_SkinPanel, m_SharingButton, m_WitnessButton, m_PTokenIconNew;

        /// <summary>Only players who come from a game hall have it.</summary>
        public SceneObject? m_HallInvitations;
        public Button? m_Menu;
        public SceneObject? m_MenuRedPoint, m_MailRedPoint, m_TestingPhaseIcon, m_RandomStoreRedPoint, m_RandomStoreButton,
            m_LuckyToyButton, m_BoxActivityButton;
        public GameStartButtonsContrllor? m_GameStartButtonsCtrl;
        public SceneObject? m_GradeRewardButton, m_MailButton, m_UnionButton, m_AccountBtn, m_AccountBtnRedPoint;
    }
}
