/*
 * Draws the skill mess page from SkillMessInfo, its rule, skills and red point included, and its
 * hours from the settings. Entering redraws when the info is held and requests it otherwise.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of the skill mess. Its matches begin without a matching page.</summary>
public class SkillMessRoomUI : MessRoomsUI, IExample
{
    IEnumerable<ExampleState> IExample.States => [];

    public override void OnEnterUI(int param)
    {
        if (SkillMessInfo != null) MarkDirty();
        else RefreshSkillMessInfo();
    }

    public override void UpdateContent()
    {
        // Without info the page keeps what it shows.
        if (SkillMessInfo is not { } info) return;
        ShowSkills(info.skills);
        CheckAward();
        if (info.rule is { Length: > 0 }) ShowRule(info.rule);
        m_Title.Value = Mode.Title;
    }

    public override void CheckAward() => ShowAward(CheckSkillMessAward());

    public override void ShowTime()
    {
        // The whole time row is hidden when the settings are absent or the end date is 0.
        m_Time.Owner.Parent?.SetActive(Settings?.skillMessTime is { endDate: > 0 });
        if (Settings?.skillMessTime is { } time) m_Time.Value = new PlayHours(time).Long;
    }

    public override void OnJoinGame() => StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
    {
        // The lock is checked inside the callback, so it counts as it stands once the gate lets
        // the player through.
        if (!CheckIsLock()) GameLobbyUI.OnStartMessGameClicked();
    }));

    /// <summary>The page has no face for teams to choose.</summary>
    protected override void OnShown() { }
}
