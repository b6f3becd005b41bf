using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Invites a new player to take a name of their own, until the button that the tip stands on is pressed.</summary>
public class ChangeAccountNameTips : Component
{
    const string c_Done = "CHANGE_ACCOUNT_NAME_GUIDE_INLOBBY";

    public SceneObject m_ChangeAccountNameTips;

    protected override void OnStart()
    {
        UIScope life = new(this);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, Check);
        // It may have come up while the player was taking a name.
        life.Listen(ref OnLoginInfoChanged, () => ChangeAccountNameButton.CheckAccountNameEverChanged(End, null));
        m_ChangeAccountNameTips.Parent?.Get<Button>()?.Clicked.Add(OnPressed);
    }

    void Check()
    {
        if (GetPrefValue(c_Done) || m_ChangeAccountNameTips.ActiveSelf || !ChangeAccountNameButton.IsNewPlayer
            || !(PlayerInfo?.publicInfo.levelInfo?.level >= Settings?.remindChangeNameLevel)) return;
        ChangeAccountNameButton.CheckAccountNameEverChanged(End, () => m_ChangeAccountNameTips.SetActive(true));
    }

    void OnPressed()
    {
        if (m_ChangeAccountNameTips.ActiveSelf) End();
    }

    void End()
    {
        m_ChangeAccountNameTips.SetActive(false);
        SetPrefValue(c_Done, true);
    }
}
