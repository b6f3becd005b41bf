using GameMessages;

namespace Game;

/// <summary>Marks what a player must not miss: the start, a death, the return, the last seconds and the end. Each mark fades by itself.</summary>
public class MatchBeats : GameNetBehaviour, IHudExample
{
    public SceneObject m_Start, m_Death, m_Return, m_TimeUp;

    /// <summary>A part of the start for who has just begun to play.</summary>
    public SceneObject m_HowToSteer;

    /// <summary>What the own snake died of.</summary>
    public Text m_Cause;

    /// <summary>A picture for each of the last seconds, that of the very last first.</summary>
    public UIStateImage m_Second;

    /// <summary>A death so soon after a skill has cut the own snake is the skill's doing.</summary>
    const float c_CutKills = .2f;

    /// <summary>Beyond this level, which takes some five matches, everybody knows how to steer.</summary>
    const int c_LastLearningLevel = 2;

    PlayerController? m_Player;
    bool m_Begun;
    double m_CutAt = double.MinValue;
    int m_Left = -1;

    /// <summary>Who falls with lives to spare, or healthy once there are infected, goes on as a ghost at once, and has to see where.</summary>
    static bool FloatsOn
    {
        get
        {
            if (InGameSceneMP.Inst is not { OwnName: { } own } scene || Survival.Of(own) != Survival.Alive) return false;
            if (GameRuntimeMP.TeamBattleRoyaleMode) return own.GetReservedValue((int)ParamKey.LifeCount, 0) > 1;
            return GameRuntimeMP.BiohazardMode && !GameRuntimeMP.IsInfected(own) && scene.AllNames.Values.Any(GameRuntimeMP.IsInfected);
        }
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("death", () => OnRpcKiller(new RpcKiller())), new("return", () => Replay(m_Return)), new("last", () => ShowSecond(3)),
        new("end", () => Replay(m_TimeUp)),
    ];

    public override void OnBattleRoyaleLength(RpcBattleRoyaleLength msg) => m_CutAt = Clock.Time;

    public override void OnRpcKiller(RpcKiller msg)
    {
        if (GameRuntimeMP.WitnessMode || FloatsOn) return;
        string? killer = InGameSceneMP.Inst?.GetNameInfo(msg.killer)?.name ?? InGameSceneSP.Inst?.GetSlitherName(msg.killer);
        m_Cause.Value = Survival.CauseOf(msg.killer, killer, Clock.Time - m_CutAt < c_CutKills ? Localization.LostToSkillTip : Localization.HitSomeOneTip);
        Replay(m_Death);
    }

    protected override void OnFrame()
    {
        if (InGameScene.Inst is not { } scene) return;
        if (PlayerController.Inst is { SlitherBody.Visible: true } player && player != m_Player)
        {
            m_HowToSteer.SetActive(LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo?.level <= c_LastLearningLevel);
            Replay(m_Begun || GameRuntimeMP.WitnessMode ? m_Return : m_Start);
            (m_Player, m_Begun) = (player, true);
        }
        // A match without a limit has no time left from its start.
        int left = scene.IsGameOver && scene.TimeLeft < 1 ? 0 : Math.Max((int)MathF.Ceiling(scene.TimeLeft), 0);
        // A team may have won before the time was up.
        if (scene.IsGameOver) m_Second.Owner.SetActive(false);
        if (left < m_Left && m_Begun)
        {
            if (left == 0) Replay(m_TimeUp);
            else if (left <= m_Second.m_Sprites.Count && !scene.IsGameOver) ShowSecond(left);
        }
        m_Left = left;
    }

    void ShowSecond(int left)
    {
        m_Second.State = left - 1;
        Replay(m_Second.Owner);
    }

    /// <summary>Shows a beat in place of any other.</summary>
    void Replay(SceneObject beat)
    {
        for (int i = 0; i < Owner.Children.Count; i++) Owner.Children[i].SetActive(false);
        beat.SetActive(true);
    }
}
