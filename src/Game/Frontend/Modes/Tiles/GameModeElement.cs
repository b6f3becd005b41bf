using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Base of the tiles that start a play mode: a lock by grade or level, a line for its hours, and the checks of a click.</summary>
public class GameModeElement : Component
{
    public GamePlayMode m_GamePlayMode;
    public Text m_Tip;
    public ButtonEffectUnLock m_LockEffect;
    public MultiTargetGraphicButton m_ImageButton;

    /// <summary>How light it is after <see cref="SetDark"/>, of 255.</summary>
    public int m_DarkDegree = 210;

    public GamePlayMode ModeType => m_GamePlayMode;

    protected virtual GameMode Mode => GameMode.Find(m_GamePlayMode);
    protected int UnlockGrade => Mode.UnlockGrade;

    /// <param name="onFinished">Follows when what the click opened is closed.</param>
    public virtual void OnClick(VoidCallback? onFinished) => UILobby.Current?.ShowTips(Localization.AdornmentUncoming);

    /// <summary>The page of modes is being shown.</summary>
    public virtual void OnEnterUI() { }
    public virtual void OnExitUI() { }

    /// <summary>Shows the lock below the grade, and opens it before the player's eyes at that grade. False while it is locked.</summary>
    /// <param name="lockGrade">The best grade that the player needs.</param>
    /// <param name="callback">Hears whether the lock has just begun to open.</param>
    public bool GradeLockInitialize(int lockGrade, ObjectCallback<bool>? callback = null)
    {
        m_LockEffect.SetUnlockGrade(lockGrade);
        return Unlock(PlayerInfo?.bestGrade >= lockGrade, callback);
    }

    public bool LevelLockInitialize(int lockLevel)
    {
        m_LockEffect.SetUnlockLevel(lockLevel);
        return Unlock(Level >= lockLevel, null);
    }

    /// <summary>Tells a player below the grade which one the mode needs.</summary>
    public static bool CheckGrade(GamePlayMode mode, int unlockGrade, SpecialGameType type)
    {
        if (PlayerInfo?.bestGrade >= unlockGrade) return true;
        string name = type == SpecialGameType.DEFAULT ? LocalResources.GetPlayModeName(mode) : GameMode.Find(mode, type).Title;
        return Refuse(StringUtility.Format(Localization.TeamplayGradeNotMatch, LocalResources.GetGradeInfo(unlockGrade).Name, name));
    }

    public static bool CheckLevel(GamePlayMode mode, int unlockLevel) =>
        Level >= unlockLevel || Refuse(StringUtility.Format(Localization.TeamplayLevelNotMatch, unlockLevel, LocalResources.GetPlayModeName(mode)));

    /// <summary>Tells a player who comes outside the mode's hours when those are. A mode without any is always open.</summary>
    public static bool CheckTime(ActivityTime? time) => time == null || new PlayHours(time) is var hours && (hours.IsOpen || Refuse(hours.ClosedTip));

    public void SetDark() => Tint(m_DarkDegree / 255f);
    public void SetBright() => Tint(1);

    protected override void OnCreated()
    {
        Owner.Get<ModeFace>()?.Show(Mode);
        m_ImageButton.Clicked.Add(() => OnClick(null), this);
    }

    static int? Level => PlayerInfo?.publicInfo?.levelInfo?.level;

    static bool Refuse(string tip)
    {
        UILobby.Current?.ShowTips(tip);
        return false;
    }

    bool Unlock(bool reached, ObjectCallback<bool>? callback)
    {
        bool opens = reached && m_LockEffect.TryTriggerPlay();
        callback?.Invoke(opens);
        return reached;
    }

    void Tint(float light)
    {
        foreach (Graphic? graphic in m_ImageButton.TargetGraphics)
            if (graphic is not (null or Text)) graphic.Color = new(light, light, light, 1);
    }
}
