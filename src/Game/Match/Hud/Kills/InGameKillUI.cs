using GameMessages;

namespace Game;

/// <summary>Celebrates the player's kills: how many there are, revenge and reversals, and several in a row.</summary>
public partial class InGameKillUI : GameNetBehaviour, IHudExample
{
    public enum KillState { None, Normal, Reversal, Revenge }

    public Text? m_TotalKill, m_ContinuousKill;
    public Text m_ComboNumber;

    /// <summary>The number that a kill brings, and where its copies stand.</summary>
    public Text? m_KillGrowNumText;
    public SceneObject? m_KillGrowNums;

    /// <summary>The banner of a kill, and those of the special ones.</summary>
    public CanvasGroup m_ComboPrefab;
    public AudioItem? m_ComboSound;
    public CanvasGroup? m_RevengePrefab, m_ReversalPrefab;

    /// <summary>An effect for the first, second, third and each further kill in a row. Each ends itself.</summary>
    public UIStateItem? m_ComboFxPos;

    /// <summary>Fixed steps: how long the banner stands, and how soon the next kill of a row must follow.</summary>
    public int m_ComboFrameCount = 100, m_SerialKillFrameCount = 400;

    /// <summary>The number of kills has grown.</summary>
    public Signal m_OnKill = new();

    int m_LastTotalKill = -1, m_ComboSteps, m_SerialSteps, m_SerialKillNum;
    uint m_KillGrowNum, m_EnemyID;
    KillState m_KillState;

    public override void OnRpcKiller(RpcKiller msg)
    {
        if (!GameRuntimeMP.BattleRoyaleMode && msg.killer != 0) m_EnemyID = msg.killer;
    }

    public override void OnRpcKilled(RpcKilled msg)
    {
        m_KillGrowNum = msg.award;
        m_KillState = KillState.Normal;
        if (GameRuntimeMP.Has(Trait.Revenge))
        {
            bool revenge = m_EnemyID != 0 && msg.killed == m_EnemyID;
            if (revenge) m_EnemyID = 0;
            m_KillState = revenge ? KillState.Revenge : msg.isreversal ? KillState.Reversal : KillState.Normal;
        }
        else if (GameRuntimeMP.TeamBattleRoyaleMode && !GameRuntimeMP.WitnessMode
            && InGameSceneMP.Inst?.GetNameInfo(msg.killed) is { } killed && Survival.Of(killed) == Survival.Ghost)
            NewPlayerGuideManager.InvokeShow(GuideType.BattleRoyale_Team_Enemy_Kill);
    }

    protected override void OnStart()
    {
        ResetCombo();
        m_RevengePrefab?.Owner.SetActive(false);
        m_ReversalPrefab?.Owner.SetActive(false);
        m_ComboFxPos?.Hide();
        PlayerController.OnOtherWatched.Add(() => (m_KillState, m_EnemyID) = (KillState.None, 0), this);
        // Without a server nobody tells of a kill but the counts.
        if (GameRuntimeMP.InfiniteMode) m_KillState = KillState.Normal;
    }

    protected override void OnFrame()
    {
        if (InGameScene.Inst is not { PlayerInfo: { } own }) return;
        if (own.totalKillCount == Math.Max(m_LastTotalKill, 0)) return;
        bool killed = own.totalKillCount > m_LastTotalKill;
        m_LastTotalKill = own.totalKillCount;
        if (m_TotalKill.Alive()) m_TotalKill.Value = StringUtility.Format(Localization.TotalKill, own.totalKillCount);
        m_ContinuousKill?.Value = own.continueKillCount > 1 ? StringUtility.Format(Localization.ContinuousKill, own.continueKillCount) : "";
        if (!killed || m_KillState == KillState.None) return;
        m_OnKill.Raise();
        Announce(own.totalKillCount);
    }

    void Announce(int totalKill)
    {
        ResetCombo();
        // They all stand in one place.
        m_RevengePrefab?.Owner.SetActive(false);
        m_ReversalPrefab?.Owner.SetActive(false);
        if (m_KillState == KillState.Revenge) ShowRevenge();
        else if (m_KillState == KillState.Reversal) ShowReversal();
        else ShowCombo(totalKill);
        PlayKillSound();
        if (!GameRuntimeMP.InfiniteMode) this.After(0.2f, ShowKillGrowNum);
        CountSerialKill();
    }

    void CountSerialKill()
    {
        m_SerialSteps = m_SerialKillFrameCount;
        PlayComboFx(m_SerialKillNum++);
    }

    public void PlayComboFx(int Fxindex)
    {
        if (!m_ComboFxPos.Alive()) return;
        // Shown anew when the level stays.
        m_ComboFxPos.Hide();
        m_ComboFxPos.State = Math.Clamp(Fxindex, 0, 3);
        m_ComboFxPos.ActiveObject?.SetActive(true);
    }

    /// <summary>The own figure cheers, unless it still does.</summary>
    public static void Cheer(SlitherCloth figure)
    {
        if (figure.SkeletonAnimationName == SlitherCloth.GetAnimationName(SlitherCloth.AnimationType.Kill)) return;
        InGameScene.Inst?.SendCustomCmd(SlitherCloth.AnimationType.Kill, false);
        SoundManager.PlayNarrator(figure.m_ComboSound);
    }

    void PlayKillSound()
    {
        if (PlayerController.Inst?.SlitherBody.Figure is { } figure) Cheer(figure);
        else SoundManager.PlayOnce(m_ComboSound);
    }

    IEnumerable<ExampleState> IExample.States =>
        [Example("streak", KillState.Normal), Example("revenge", KillState.Revenge), Example("reversal", KillState.Reversal)];

    void IExample.ShowExample() => ShowCombo(3);

    ExampleState Example(string name, KillState kind) => new(name, () =>
    {
        (m_KillState, m_SerialKillNum, m_KillGrowNum) = (kind, kind == KillState.Normal ? 2 : 0, 240);
        Announce(12);
        ShowKillGrowNum();
    });
}
