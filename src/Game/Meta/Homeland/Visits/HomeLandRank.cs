using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The badge with the grade of a player's home; it may lead there. Its parent is hidden for a player without a home.</summary>
public class HomeLandRank : Component
{
    public SceneObject m_Icon;
    public Text m_HomeLandRank;

    /// <summary>A badge that never leads anywhere has none.</summary>
    public Button? m_Button;

    [NonSerialized] public HomeLandJump m_From;
    [NonSerialized] public uint m_UID;

    bool m_Drawn;

    public void SetInfo(PlayerPublicInfo? publicInfo, bool interactable, uint uid) =>
        SetInfo(LocalDataCenter.GetParam(publicInfo, PublicParamType.HomelandExp), uid, interactable);

    public void SetInfo(HeadInfo? headInfo, bool interactable) =>
        SetInfo(LocalDataCenter.GetParam(headInfo, PublicParamType.HomelandExp), headInfo?.roleID ?? 0, interactable);

    public void SetInfo(int totalExp, uint uid, bool interactable)
    {
        (m_UID, m_Drawn) = (uid, true);
        CheckOpen(totalExp);
        LocalResources.GetHomelandGradeExpInfo(totalExp, out int level, out _, out _);
        UpdateUI(level, interactable && Settings is { hlEntranceOff: false } settings
            && (LocalDataCenter.IsMyRoleID(uid) || !settings.hlSocialOff));
    }

    public void CheckOpen(int totalExp) => Owner.Parent?.SetActive(totalExp != 0);

    public void UpdateUI(int level, bool interactable)
    {
        m_HomeLandRank.Value = level.ToString();
        m_Icon.SetActive(true);
        if (m_Button == null) return;
        m_Button.Clicked.Clear();
        m_Button.Enabled = interactable;
        if (interactable) m_Button.Clicked.Add(OnClick);
    }

    /// <summary>Also from a player's space that was opened in a home, which then waits below. Who hasn't moved in at home does that first.</summary>
    public void OnClick()
    {
        if (UILobby.Current?.Top?.Owner.Get<HomelandUI>() != null || GameRuntimeMP.InGame || !HomelandButton.CheckUnlocked()) return;
        JumpModuleManager.GoFromLobby(() => HomelandUI.Start(IsOpenHomeland ? m_From : HomeLandJump.DEFAULT, IsOpenHomeland ? m_UID : 0));
    }

    protected override void OnStart()
    {
        if (!m_Drawn) SetInfo(PlayerInfo?.publicInfo, false, 0);
    }
}
