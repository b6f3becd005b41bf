using GameMessages;
using static Game.LocalPlayerDatabase;
using PlatformID = GameMessages.PlatformID;

namespace Game;

// Which buttons the home offers, and which of them want attention.
public partial class LobbyHomeManager
{
    /// <summary>Once a second.</summary>
    public void CheckUIStatus()
    {
        mLobbyUI.m_MenuRedPoint?.SetActive(Menu?.Get<LobbyMenu>()?.HasNews == true);
        LobbyRightTopUI.Inst?.CheckEvents();
        mLobbyUI.m_PTokenIconNew?.SetActive(PTokenIconNew.IsOpen());
        CheckRandomStore();
        mLobbyUI.m_TestingPhaseIcon?.SetActive(TestingPhase);
    }

    /// <summary>The store has new goods that the player hasn't seen.</summary>
    public void CheckRandomStore()
    {
        if (mLobbyUI.m_RandomStoreRedPoint is not { } point || PlayerInfo?.bestGrade < Settings?.randomStoreUnlockGrade) return;
        point.SetActive(ResourcePrefabsManager.IsBuilt(OpenModuleType.RandomStore) && HasNewShelf);
    }

    /// <summary>Offers what the player has come far enough for.</summary>
    public void OnPlayerInfoChanged()
    {
        needButtomRefresh = mLobbyUI.m_LuckyToyButton == null || mLobbyUI.m_UnionButton == null || mLobbyUI.m_RandomStoreButton == null;
        if (PlayerInfo is not { publicInfo: { } mine } player || Settings is not { } settings) return;
        (int level, int best) = (mine.levelInfo?.level ?? 0, player.bestGrade);
        mLobbyUI.m_SharingButton?.SetActive(EnableSharing || settings.enableExchange);
        mLobbyUI.m_HallInvitations?.SetActive(LoginPlatformID is PlatformID.VARiza or PlatformID.QQZone && level >= settings.qqInviteLevel);
        mLobbyUI.m_WitnessButton?.SetActive(level >= settings.witnessUnlockLevel);
        mLobbyUI.m_MailButton?.SetActive(mine.grade >= settings.mailUnlockGrade);
        mLobbyUI.m_AccountBtn?.SetActive(settings.isShowAccountBtn);
        // Who still learns the game has the menu, but not the home's own buttons.
        if (needButtomRefresh) return;
        m_HomeLandButton?.SetActive(best >= settings.homelandUnlockGrade);
        m_RandomStoreButtonContainer.Owner.SetActive(best >= settings.randomStoreUnlockGrade);
        m_LuckyToyButtonContainer.Owner.SetActive(best >= settings.luckyToyUnlockGrade);
        m_UnionButtonContainer.Owner.SetActive(best >= settings.unionUnlockGrade);
        mLobbyUI.m_GradeRewardButton?.SetActive(settings.isOpenGloryRoad || best >= settings.openGradeActivityGrade);
        LobbyRightTopUI.Inst?.OnPlayerInfoChanged();
    }
}
