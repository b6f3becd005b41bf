/*
 * Fills the end screen of a team's match, for members and for those who watch. ShowResult sets the
 * first state of the panels, then takes the place, the rows and the goal from the result, offers a
 * replay if the rewards carry a key, and settles whether the room lives on. DelayShowButton later
 * relies on the rank and the room flag set there. Both ways out pass through Leave, which declines
 * the replay before the base class leaves the match.
 */
using GameMessages;
using static Game.LocalDataCenter;

namespace Game;

/// <summary>The end of a team's battle royale: its place, what each member did, and the ways on: to the lobby, to the room, or into another match.</summary>
public sealed class InGameTeamBROver : InGameBattleRoyaleOver
{
    public enum Goal { Met, Missed }

    public InGameTeamBROverRankItem m_RankItemTemplate;
    public SceneObject m_List, m_BackToRoomBtn, m_BackToLobbyBtn;
    public SceneObject? m_ScoreTitle;

    /// <summary>What a star of the general grade took.</summary>
    public UIState<Goal> m_AchievementItem;
    public Text m_AchievementText, m_AchieveFaileText;
    public InGameTeamBRPlayAgain m_TeamBRPlayAgain;
    public GamePlaySummaryAwardItem m_SummaryAwardItem;

    /// <summary>The variants without grades end on the first page too. In the competition its points are on the last.</summary>
    protected override bool StaysOnFirstPage => !GameRuntimeMP.IsMember || !(GameRuntimeMP.Has(Trait.Graded) || GameRuntimeMP.IsOfficialCompetition);
    protected override MedalType KillMedal => MedalType.TotalKill;

    public override void ShowResult()
    {
        // Set before the check for a result, so that a screen without one has these hidden too.
        m_Witness.SetActive(false);
        m_PlayAgain.SetActive(false);
        m_ScoreTitle?.SetActive(!GameRuntimeMP.IsOfficialCompetition);
        m_TeamBRPlayAgain.Owner.SetActive(false);
        m_SummaryAwardItem.SetPlayMode(GameRuntimeMP.PlayMode, Variant);
        m_SummaryAwardItem.Owner.SetActive(GameRuntimeMP.IsMember && GameRuntimeMP.Mode.HasAwards);
        if (GameRuntimeMP.TeamBROver is not { } result) return;
        m_Rank = result.rank;
        Debugger.Log($"InGameTeamBROver m_Rank:{m_Rank}");
        SetList(result);
        m_ResultItem.SetPlayerInfo(TryGetMyNameInfo(), true);
        SoundManager.PlayOnce(m_Audio);
        // No key, an empty one or "-1" means no replay. The panel then stays hidden and holds no
        // key, so Decline sends nothing.
        if (GameRuntimeMP.GameRewards?.teamReplayKey is { Length: > 0 } and not "-1" and var key) m_TeamBRPlayAgain.Offer(key, Variant);
        TryToComebackRoom();
        if (GameRuntimeMP.Mode.HasAwards && !GameRuntimeMP.IsUnlimitFireMode && GameRuntimeMP.Counts) UILobby.Current?.StartRoutine(ShowMedal());
    }

    /// <summary>
    /// Leaves out the base method, which could switch m_Witness and m_PlayAgain on again after
    /// ShowResult has hidden them.
    /// </summary>
    public override void DelayShowButton()
    {
        if (GameRuntimeMP.EnableShareInGame && m_Rank == 1)
        {
            m_ShareButton?.SetActive(true);
            SetShareInfo();
        }
        m_BackToRoomBtn.SetActive(GameRuntimeMP.ComeBackTeamBRRoom);
        m_BackToLobbyBtn.Parent!.SetActive(true);
    }

    /// <summary>
    /// Gives up the room for good: the flag is cleared and the room dismissed before leaving.
    /// </summary>
    public override void BackToLobdy()
    {
        PlayedMatch.Current.ComeBackTeamBRRoom = false;
        TeamBRRoomContext.instance?.Dismiss(0);
        Leave();
    }

    public void BackToRoom()
    {
        // A room with nobody else in it isn't worth returning to and is dismissed. With two or
        // more members it is kept.
        if (TeamBRRoomContext.instance is { memberLookup.Count: <= 1 } room) room.Dismiss(0);
        Leave();
    }

    public override void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.TeamBR)?.SetBattleRoyaleRank();

    /// <summary>For the team's place, and for the foes that the player knocked down.</summary>
    protected override int[] GetCups(out int kill)
    {
        kill = 0;
        if (GameRuntimeMP.TeamBROver is not { } result || LocalPlayerDatabase.Settings is not { } settings) return [0, 0];
        // Who only watched isn't in roleIDs. The index is then -1, for which ElementAtOrDefault
        // gives 0 kills.
        kill = result.beats.ElementAtOrDefault(Array.IndexOf(result.roleIDs, MyRoleID));
        // In the unlimited mode the place is measured against the first threshold alone, the kills
        // against their full list.
        return GameRuntimeMP.IsUnlimitFireMode ? CupsFor(result.rank, [.. settings.unlimitRankMedal.Take(1)], kill, settings.unlimitKillMedal)
            : CupsFor(result.rank, settings.tbrRankMedal, kill, settings.tbrKillMedal);
    }

    void SetList(RpcTeamBROver msg)
    {
        uint viewer = GameRuntimeMP.IsMember ? MyRoleID : InGameScene.Inst?.PlayerID ?? 0;
        // Row i reads entry i of each list in the message, so those lists must keep the order of
        // roleIDs.
        m_List.Fill(m_RankItemTemplate, Enumerable.Range(0, msg.roleIDs.Length), (row, i) => row.SetInfo(msg, i));
        SetInfo(msg.rank, msg.kills.At(Math.Max(Array.IndexOf(msg.roleIDs, viewer), 0)), msg.score);
        // Comes after SetInfo, which writes the title as well. Who watches keeps the title from
        // there.
        if (msg.rank == 1 && GameRuntimeMP.IsMember) m_Title.Value = Localization.TeamBattleRoyaleWin;
        UpdateAwardText();
        Debugger.Log($"InGameTeamBROver SetList {string.Concat(msg.roleIDs.Select(static id => $"role:{id}, "))}");
    }

    void UpdateAwardText()
    {
        UpGradeInfo? goal = GameRuntimeMP.GameRewards?.upgradeInfos?.FirstOrDefault();
        m_AchievementItem.m_Widget.Owner.SetActive(goal is { ids.Length: > 0, requireValues.Length: > 0 });
        if (goal is not { ids: [var id, ..], requireValues: [var needed, ..] }) return;
        var medal = LocalResources.MedalTable.Get(id);
        // Both texts get the same line, and the state set below tells met from missed. A goal of 3
        // uses Tips2 when met and Tips3 when missed; a met goal of 1 has a wording of its own.
        m_AchievementText.Value = m_AchieveFaileText.Value = goal.completed && needed == 1 ? Localization.GetBattleRoyalFirstPlace
            : StringUtility.Format(goal.completed ? medal.Tips2 : medal.Tips3, needed);
        m_AchievementItem.State = goal.completed ? Goal.Met : Goal.Missed;
    }

    static NameInfo? TryGetMyNameInfo()
    {
        InGameSceneMP? scene = InGameSceneMP.Inst;
        if (!GameRuntimeMP.IsMember) return scene?.PlayerNameInfo ?? scene?.GetNameInfo(GameRuntimeMP.FollowID);
        PlayerPublicInfo own = LocalPlayerDatabase.PlayerInfo!.publicInfo;
        // The scene may not know the player, so the name is then built from the stored profile.
        return scene?.GetNameInfo(MyRoleID) ?? new NameInfo { id = MyRoleID, name = own.name, publicInfo = own };
    }

    static void TryToComebackRoom()
    {
        PlayedMatch.Current.ComeBackTeamBRRoom = GameRuntimeMP.IsMember;
        if (TeamBRRoomContext.instance is not { } room) return;
        // One member alone has no team to come back to. From two on, the room is started again and
        // re-entered through the callback.
        if (room.memberLookup.Count < 2) room.Dismiss(0);
        else room.Reinitiate(room.ReEnterTeamRoomFromSummary);
    }

    void Leave()
    {
        m_TeamBRPlayAgain.Decline();
        // Must be the base's method: the override here calls Leave, and the two would call each
        // other without end.
        base.BackToLobdy();
    }
}
