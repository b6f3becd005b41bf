namespace Game;

/// <summary>Shows a button's unlocking once to each player, when he has exactly the level or grade that opens it.</summary>
public abstract class UnlockEffect : Component
{
    /// <summary>Under this name the player is remembered to have seen it; empty shows it again with each new copy.</summary>
    public string m_Key = "";
    public float m_ShowDelay = .5f;
    public SceneObject? m_EffectFX;

    /// <summary>The effect waits for its screen to be shown.</summary>
    protected bool m_TriggerPlay;
    protected bool m_Initialized;
    protected SceneObject? m_EffectFxInst;

    protected static int MyLevel => LocalPlayerDatabase.PlayerInfo?.publicInfo?.levelInfo?.level ?? 0;
    protected static int MyGrade => LocalPlayerDatabase.PlayerInfo?.bestGrade ?? 0;

    protected bool WasSeen => m_Key != "" && LocalPlayerDatabase.GetPrefValue(m_Key);

    protected void MarkSeen()
    {
        if (m_Key != "") LocalPlayerDatabase.SetPrefValue(m_Key, true);
    }

    protected override void OnDisabled() => m_EffectFxInst?.Destroy();
}
