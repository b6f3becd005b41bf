using GameMessages;

namespace Game;

/// <summary>Where an arena's end leads: a scene has one way for the official competition, one for rooms with a goal of their own, one for all else.</summary>
public class InGameOverEntryUI : Component
{
    const float c_HeartbeatInterval = 30;

    public GamePlayMode m_PlayMode;
    public Signal m_Entry = new(), m_EntryCustomRoom = new(), m_EntryOfficialCompition = new();

    /// <summary>For results that don't keep the login alive themselves.</summary>
    public bool m_EnableHeatbeat;

    public GamePlayMode GamePlayMode => m_PlayMode;

    public void OnEntry()
    {
        if (GameRuntimeMP.IsOfficialCompetition) m_EntryOfficialCompition.Raise();
        else if (PlayedMatch.Current.HasRoomGoal) m_EntryCustomRoom.Raise();
        else m_Entry.Raise();
    }

    public static void GoToPage(UIPage results) => UILobby.Current?.GoToPage(results);

    protected override void OnEnabled()
    {
        Debugger.Log($"InGameOverEntryUI {Owner.Name}");
        if (m_EnableHeatbeat) this.Every(0, c_HeartbeatInterval, static () => LocalPlayerDatabase.HeartBeat());
    }

    protected override void OnDisabled() => this.CancelAll();
}
