/*
 * Shows the progress towards a chest, opens it once it is earned, and leads to its mode while
 * matches are missing. SetInfo keeps the award that OnOpenBox checks later. The mode is read from
 * the popup m_MessRoomsUI and, together with SetTeam, decides as which type the chest opens and
 * which info is refreshed.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A chest for so many matches of a special mode.</summary>
public class BoxAwardItem : UIEventListener
{
    public const int Earned = 1, Opened = 2;

    public BoxOpenUI m_BoxOpenUI;
    public BoxSprite m_BoxSprite;
    public Image m_Slider;
    public Text m_ProgressValue;

    /// <summary>Not yet, earned, opened.</summary>
    public UIStateItem? m_BtnState;
    public Text? m_ConditionText;

    /// <summary>The page of its mode.</summary>
    public UIPopup m_MessRoomsUI;

    /// <summary>
    /// Until SetInfo has set it, OnOpenBox does nothing.
    /// </summary>
    MessAwardInfo? m_MessAwardInfo;
    bool m_IsTeam;

    /// <summary>
    /// Null if the popup has no MessRoomsUI; such a chest opens as SkillMessAward.
    /// </summary>
    GamePlayMode? Mode => m_MessRoomsUI.Owner.Get<MessRoomsUI>()?.GameMode;

    public void SetTeam(bool isTeam) => m_IsTeam = isTeam;

    public virtual void SetInfo(MessAwardInfo award)
    {
        m_MessAwardInfo = award;
        m_BoxSprite.SetBoxId(award.boxID);
        // In a game the count may pass the goal: 7 matches of 5 show as 7 / 5 there, but as 5 / 5
        // outside.
        int played = InGameScene.Inst != null ? award.currentRound : Math.Min(award.currentRound, award.totalRound);
        m_Slider.FillAmount = UIProgressBar.Share(played, award.totalRound);
        m_ProgressValue.Value = $"{played} / {award.totalRound}";
        // Any other type counts as not yet earned.
        m_BtnState?.State = award.awardType is Earned or Opened ? award.awardType : 0;
        m_ConditionText?.Value = StringUtility.Format(
            Mode is { } mode && GameMode.Find(mode).Has(Trait.Survival) ? Localization.BattleRoyaleAwardCondition
                : Localization.MessAwardCondition, award.totalRound);
        if (award.awardType == Opened) m_BoxSprite.OpenBox();
    }

    public virtual void OnOpenBox()
    {
        if (m_MessAwardInfo is not { awardType: Earned } award) return;
        // The && binds first: in a game the running mode can make this a team's chest too, outside
        // only SetTeam can.
        bool isTeam = m_IsTeam || GameRuntimeMP.InGame && GameRuntimeMP.TeamBattleRoyaleMode;
        if (Mode == GamePlayMode.BATTLEROYALE && isTeam) Open(BoxType.TeamBRAward, static () => RefreshTeamBRInfo());
        else if (Mode == GamePlayMode.BATTLEROYALE) Open(BoxType.MessAward, static () => RefreshMessInfo(isGameOver: 0));
        else if (Mode == GamePlayMode.BIOHAZARD) Open(BoxType.BioAward, static () => RefreshBioInfo());
        else Open(BoxType.SkillMessAward, static () => RefreshSkillMessInfo());

        // Opens the award that was checked above, even if SetInfo brings another meanwhile.
        void Open(BoxType type, VoidCallback refresh) => Opening.Once(() => BoxOpenUI.OpenBoxByTypeID(m_BoxOpenUI, award.boxID, type, refresh));
    }

    /// <summary>Leads to where the missing matches are started.</summary>
    public void OnGotoFinish()
    {
        if (UILobby.Current is not { } lobby) return;
        lobby.GoBack();
        // The battle royale's own lobby has both starts.
        if (lobby.IsCurrentPage<MessLobbyMainUI>()) return;
        // Going back may have uncovered such a popup already, and then no second one is opened.
        if (lobby.CurrentPopup()?.Owner.Get<MessRoomsUI>() == null) lobby.Popup(m_MessRoomsUI);
        // Looked up anew, since the popup may have been opened just now.
        lobby.CurrentPopup()?.Owner.Get<MessRoomsUI>()?.OpenGuide();
    }
}
