using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile that leads to the custom rooms. It wears a mark while the official ones are open.</summary>
public class CustomMode : GameModeElement
{
    public SceneObject m_OfficialTip;

    public override void OnClick(VoidCallback? onFinished)
    {
        if (CheckGrade(m_GamePlayMode, UnlockGrade, SpecialGameType.DEFAULT)) GameLobbyUI.TryOpenCustomRoomList();
    }

    public override void OnEnterUI() => GradeLockInitialize(UnlockGrade);

    public void CheckOfficialRoom() => this.RenewScope().Follow(TimeWindow.Of(m_OfficialRoomTime, Includes.Begin),
        () => m_OfficialTip.SetActive(true), () => m_OfficialTip.SetActive(false));

    protected override void OnEnabled()
    {
        CheckOfficialRoom();
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, CheckOfficialRoom);
    }
}
