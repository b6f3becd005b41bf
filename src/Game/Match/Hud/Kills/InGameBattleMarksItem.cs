namespace Game;

/// <summary>What stands under the head of a dangerous snake: a sword that grows with its kills, and the sign of the player's enemy.</summary>
public class InGameBattleMarksItem : Component
{
    public const int KillsPerLevel = 5;
    const int c_HighestLevel = 10;

    public SceneObject m_EnemyIcon;
    public UIStateImage m_Sword;

    /// <summary>The snake that is marked; 0 while the marks are free.</summary>
    public uint ID { get; private set; }
    public bool IsShow { get; private set; }
    public bool IsShowEnemy { get; private set; }
    public bool IsShowKill { get; private set; }

    CanvasGroup m_CanvasGroup;

    public void Show(uint id)
    {
        if (id == ID) return;
        Reset();
        (ID, IsShow, Owner.Scale) = (id, true, Vector3.One);
    }

    public void Hide()
    {
        Reset();
        (IsShow, Owner.Scale) = (false, Vector3.Zero);
    }

    public void Reset()
    {
        ID = 0;
        ClearEnemy();
        ClearSerialKillSign();
    }

    public void MarkEnemy() => m_EnemyIcon.SetActive(IsShowEnemy = true);
    public void ClearEnemy() => m_EnemyIcon.SetActive(IsShowEnemy = false);

    public void SetSerialKillSigns(int totalKill)
    {
        IsShowKill = totalKill >= KillsPerLevel;
        m_Sword.Owner.SetActive(IsShowKill);
        int level = Math.Clamp(totalKill / KillsPerLevel - 1, 0, c_HighestLevel);
        if (m_Sword.State != level) m_Sword.State = level;
    }

    public void ClearSerialKillSign() => SetSerialKillSigns(0);

    protected override void OnCreated()
    {
        m_CanvasGroup = Owner.GetOrAdd<CanvasGroup>();
        Reset();
    }

    protected override void OnLateFrame()
    {
        if (InGameGrass.Inst is { } grass) m_CanvasGroup.Alpha = grass.IsOtherHeadInGrass(ID) ? 0 : 1;
    }
}
