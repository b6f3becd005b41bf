using GameMessages;

namespace Game;

/// <summary>
/// Controls the arena of a match that runs on this device. Birth, respawn and the end of the match are up to the state graph on
/// the same object.
/// </summary>
public partial class InGameSceneSP : InGameScene
{
    /// <summary>Guides that the server counts: a player came into free play, and its arena ran.</summary>
    const int c_EnteredGuide = 117, c_StartedGuide = 118;
    const uint c_NoGuide = 99999;

    static InGameSceneSP? s_Inst;
    public static new InGameSceneSP? Inst => s_Inst.IfAlive();

    /// <summary>Set once the local server runs; the scene reports it and clears it.</summary>
    public static bool m_Report;

    /// <summary>The tutorial steers the player's snake.</summary>
    public static bool m_AutoGuide;

    /// <summary>The tutorial's scripted snake.</summary>
    public static GuideSlither? m_GuideSlither;
    public static uint m_GuideSlitherId = c_NoGuide;

    public InGameSceneSPSettings m_SettingsPrefab;

    /// <summary>This match's own copy: the match may change it.</summary>
    [NonSerialized] public InGameSceneSPSettings m_Settings;
    public InGameSceneSPSettings Settings => m_Settings;

    float m_TimeLimit;
    double m_TimeStart;

    public override uint PlayerID => GameRuntimeMP.EditorMode ? 0 : LocalDataCenter.MyRoleID;
    public override float Radius => Settings.m_SceneParams.radius;
    public override Vector2 Center => m_Border.Position.AsVector2();
    public override float TimeLeft => m_TimeLimit - TimeElapsed;
    public override float TimeElapsed => (float)(Clock.Time - m_TimeStart);

    /// <summary>Gives the match so many seconds from now on.</summary>
    public void ResetTimeLimit(float timelimit) => (m_TimeLimit, m_TimeStart) = (timelimit, Clock.Time);

    public override void SendSlitherCmd(Vector2 turnDir, bool accelarating)
    {
        if (!m_AutoGuide) ILGameRuntimeSP.Inst?.SendSlitherCmd(turnDir, accelarating);
    }

    /// <summary>Ends the match. Free play asks for its rewards first; without them there are no results to show.</summary>
    public void DoGameEnd()
    {
        if (GameRuntimeSP.IsSingleFree) AwaitRewards(GameRuntimeSP.RequestGameRewards);
        else OnGameEnd.Raise();
    }

    /// <summary>The results want a length for every snake, whoever shows the ranking.</summary>
    public override void OnRankSync(RpcRankSync msg)
    {
        if (GameRuntimeSP.IsSingleFree) GameRuntimeSP.m_LengthRanks = msg;
    }

    /// <summary>Forgets every snake and bean that is shown, for a new life. Until that begins there is nothing to see.</summary>
    public void ClearLocalCache()
    {
        InGameUI.Inst?.SetBlack();
        BeanManager.Inst?.Clear();
        DestroySlithers();
        // The tutorial gives the player a new skin between two lives.
        ChooseLooks();
    }

    public void CreateGuidePlayer(string slitherName, int aiLevel, uint skinID, float initialScore, Vector2 pos, Vector2 dir, uint aId) =>
        ILGameRuntimeSP.Inst?.CreateGuidePlayer(slitherName, aiLevel, skinID, initialScore, pos, dir, aId);

    protected override void OnCreated()
    {
        s_Inst = this;
        if (!GameRuntimeMP.EditorMode)
        {
            if (LocalPlayerDatabase.LoginInfo == null)
            {
                Scenes.Load(IntroUI.SceneName);
                return;
            }
            LocalPlayerDatabase.SetGuide(c_EnteredGuide);
        }
        PlayerController.OnPlayerDead.Add(OnPlayerDead);
        ResetTimeLimit(GameRuntimeSP.IsSingleFree ? LocalResources.GetSingleFreeAIConfig().Time : 0);
        ChooseLooks();
        if (GameRuntimeSP.IsTrial) BeanManager.Inst?.Owner.Destroy();
        m_Settings = m_SettingsPrefab.Copy(Owner);
        if (GameRuntimeSP.IsSingleFree) LocalResources.GetSingleFreeAIConfig().Fit(m_Settings.m_SceneParams, ref m_WidthToView);
        PlaceBorder();
        base.OnCreated();
    }

    protected override void OnFrame()
    {
        if (!m_Report || GameRuntimeMP.EditorMode) return;
        m_Report = false;
        if (GameRuntimeSP.m_RetryJoinFree) BackToLobby();
        else LocalPlayerDatabase.SetGuide(c_StartedGuide);
    }

    protected override void OnDestroyed()
    {
        if (GameRuntimeSP.IsTrial)
        {
            UILobby.Current?.Owner.SetActive(true);
            UILobby.Current?.Owner.Get<BGMCtrl>()?.Pause(false);
            LoadingGameTips.Inst?.HideAndDestroy();
            BeanManager.Inst?.Owner.Destroy();
            CursorUtility.visible = true;
        }
        ILGameRuntimeSP.ClearAIList();
        // A tutorial may be left at any step, and the next match must not feel it.
        (m_AutoGuide, m_GuideSlither, m_GuideSlitherId) = (false, null, c_NoGuide);
        (ILGameRuntimeSP.m_InStepGuide, ILGameRuntimeSP.m_PlaybackRate) = (false, 1);
    }
}
