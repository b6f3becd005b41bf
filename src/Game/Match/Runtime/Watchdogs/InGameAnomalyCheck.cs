using GameMessages;

namespace Game;

/// <summary>A watchdog: notices when the own snake does not appear, and leads the player out of the empty arena.</summary>
public class InGameAnomalyCheck : Component
{
    /// <summary>When each step towards the own snake was last taken, in milliseconds of the wall clock; the report tells them.</summary>
    public static long m_PlayerControllerInitMS, m_PlayerInitMS, m_OtherPlayerInitMS, m_PlayerBaseInfoRecvMS, m_PlayerBaseInfoSetMS,
        m_OtherPlayerBaseInfoRecvMS, m_LatestConnectServerMS, m_IsLatestUDPLoginSucc;

    /// <summary>Seconds that the snake may be missing while the arena is seen, and while it is still covered.</summary>
    public float m_MaxPlayerCreateDelayNormal = 10, m_MaxPlayerCreateDelayEnter = 10;

    bool m_WaitForPlayerCreated;

    public static long GetCurrentMS() => MathUtility.NowInMillisecond;

    static bool IsActive => PlayerController.Inst is { Owner.Active: true };
    static bool IsBlack => InGameUI.Inst?.IsBlack() == true;

    protected override void OnFrame()
    {
        bool missing = !IsActive;
        if (missing == m_WaitForPlayerCreated) return;
        m_WaitForPlayerCreated = missing;
        if (missing) this.After(IsBlack ? m_MaxPlayerCreateDelayEnter : m_MaxPlayerCreateDelayNormal, CheckPlayerCreated);
        else this.Cancel(CheckPlayerCreated);
    }

    void CheckPlayerCreated()
    {
        m_WaitForPlayerCreated = false;
        if (IsActive && !IsBlack || InGameScene.Inst is not { IsGameOver: false } scene || InGameReSpawnUI.Inst is { m_Container.Active: true }
            || ILGameRuntimeSP.StandsStill) return;
        // One word is enough, and a link that was lost has had its own.
        Enabled = false;
        if (scene is InGameSceneMP { IsGivenUp: true }) return;
        LoadingGameTips.Inst?.HideAndDestroy();
        if (GameRuntimeSP.IsSingleFree) PlayOnline(scene);
        else if (LocalPlayerDatabase.LoginInfo != null) Report(scene);
        if (GameRuntimeMP.TeamBattleRoyaleMode) LocalPlayerDatabase.ReportBehaviour(Behaviour.TEAM_BR_IN_BATTLE_TIMEOUT);
        Debugger.LogWarning("InGameAnomalyCheck:MsgBoxPlayerNotCreated");
    }

    /// <summary>This device can't run an arena: the lobby starts free play again, from now on with a server.</summary>
    static void PlayOnline(InGameScene scene)
    {
        LocalPlayerDatabase.Settings?.singleFreeGrade = -1;
        (GameRuntimeSP.m_RetryJoinFree, InGameSceneSP.m_Report) = (true, false);
        scene.BackToLobby();
    }

    static void Report(InGameScene scene)
    {
        LocalPlayerDatabase.ReportEvent(Event.PLAYER_SYNC_FAILED, $"{GetCurrentMS()}",
            $"is_active={IsActive} is_black={IsBlack} cinit_ms={m_PlayerControllerInitMS} init_ms={m_PlayerInitMS} oinit_ms={m_OtherPlayerInitMS}"
            + $" base_r_ms={m_PlayerBaseInfoRecvMS} base_s_ms={m_PlayerBaseInfoSetMS} obase_r_ms={m_OtherPlayerBaseInfoRecvMS}"
            + $" lconn_ms={m_LatestConnectServerMS} udp_ms={m_IsLatestUDPLoginSucc}");
        UILobby.Tell(Localization.MsgBoxPlayerNotCreated, () =>
        {
            PlayedMatch.Current.BackLobbyWhileGaming = PlayedMatch.Current.IsLost = true;
            scene.BackToLobby();
        });
    }
}
