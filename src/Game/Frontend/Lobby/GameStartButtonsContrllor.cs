namespace Game;

/// <summary>The halves of the area from which modes are started. While the special modes are switched off there is one empty half instead.</summary>
public class GameStartButtonsContrllor : Component
{
    const int c_SwitchedOff = 999999;

    public SceneObject? m_Emtry_Half, m_UnionMatchAndTeamplay_Half, m_TeamButton_Half, m_MessStartButton_Half, m_CustomModeAndMessMode_Half,
        m_InfiniteModeAndMoreMode_Half;

    public static GameStartButtonsContrllor? Inst { get => field.IfAlive(); private set; }

    public void RefreshUI()
    {
        bool on = !(LocalPlayerDatabase.Settings?.messUnlockGrade > c_SwitchedOff);
        m_UnionMatchAndTeamplay_Half?.SetActive(false);
        m_Emtry_Half?.SetActive(!on);
        foreach (SceneObject? half in new[] { m_MessStartButton_Half, m_TeamButton_Half, m_CustomModeAndMessMode_Half, m_InfiniteModeAndMoreMode_Half })
            half?.SetActive(on);
    }

    protected override void OnCreated() => Inst = this;

    protected override void OnStart()
    {
        RefreshUI();
        if (LocalPlayerDatabase.IsDuringActivity(LocalPlayerDatabase.Settings?.singleArenaTime)) LocalPlayerDatabase.GetSingleArenaInfo();
    }
}
