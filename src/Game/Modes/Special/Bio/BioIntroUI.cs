/*
 * Fills the biohazard page from BioInfo and opens the match popup during the play hours. Info
 * already held marks the page dirty on entering, otherwise it is requested; UpdateContent leaves
 * the page as it is while there is none.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The rules, skills, hours and chests of biohazard, and its start.</summary>
public class BioIntroUI : MessRoomsUI, IExample
{
    IEnumerable<ExampleState> IExample.States => [];

    public override void OnEnterUI(int param)
    {
        if (BioInfo != null) MarkDirty();
        else RefreshBioInfo();
    }

    public override void UpdateContent()
    {
        if (BioInfo is not { } info) return;
        ShowSkills(info.skills);
        CheckAward();
        if (info.rule is { Length: > 0 } rule) ShowRule(rule);
        m_Title.Value = Mode.Title;
    }

    public override void CheckAward() => ShowAward(CheckBioAward());

    public override void ShowTime()
    {
        m_Time.Owner.Parent?.SetActive(BioMode.Time != null);
        if (BioMode.Time is { } time) m_Time.Value = new PlayHours(time).Long;
    }

    public override void OnJoinGame() => StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
    {
        // Tested behind the start gate, the lock before the hours, so a locked player isn't told
        // that it is too early.
        if (CheckIsLock()) return;
        if (CheckTime()) UILobby.Current?.Popup(m_BattleRoyaleMatchUI);
        else UILobby.Current?.ShowTips(Localization.ActivityTooEarly);
    }));

    protected override void OnShown() { }

    /// <summary>
    /// Without a configured time the mode counts as closed.
    /// </summary>
    static bool CheckTime() => BioMode.Time is { } time && new PlayHours(time).IsOpen;
}
