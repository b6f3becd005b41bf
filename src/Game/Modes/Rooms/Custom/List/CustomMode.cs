using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile that leads to the custom rooms. It wears a mark while the official ones are open.</summary>
public class CustomMode : GameModeElement
{
    public SceneObject m_OfficialTip;

    public override void OnClick(VoidCallback? onFinished)
    {
        if (CheckGrade(m_GamePlayMode, Mode.UnlockGrade, SpecialGameType.DEFAULT)) GameLobbyUI.TryOpenCustomRoomList();
    }

    public override void OnEnterUI() => GradeLockInitialize(Mode.UnlockGrade);

    public void CheckOfficialRoom()
    {
        TimeWindow window = TimeWindow.Of(m_OfficialRoomTime, Includes.Begin);
        m_OfficialTip.SetActive(window.IsOpen);
        UIScope next = this.RenewScope();
        if (!window.IsOver) next.After(Math.Max(1, (window.IsAhead ? m_OfficialRoomTime.beginDate : m_OfficialRoomTime.endDate) - UtcTimeStamp.Now),
            CheckOfficialRoom);
    }

    protected override void OnEnabled()
    {
        CheckOfficialRoom();
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, CheckOfficialRoom);
    }
}
