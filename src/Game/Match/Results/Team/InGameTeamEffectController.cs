/*
 * Hides the effect on creation, then on start shows it with the flag of the first team in the
 * ranks, if there are any.
 */
namespace Game;

/// <summary>Raises the flag of the team that has won.</summary>
public class InGameTeamEffectController : Component
{
    public SceneObject m_Effect;

    /// <summary>By team order.</summary>
    public List<SceneObject> m_TeamFlags = [];

    public void ShowEffect(int teamOrderID)
    {
        // Orders count from 1: with four flags, 6 is clamped to 4 and gives index 3.
        int shown = Math.Clamp(teamOrderID, 1, m_TeamFlags.Count) - 1;
        for (int i = 0; i < m_TeamFlags.Count; i++) m_TeamFlags[i].SetActive(i == shown);
        m_Effect.SetActive(true);
    }

    protected override void OnCreated() => m_Effect.SetActive(false);

    protected override void OnStart()
    {
        if (GameRuntimeMP.TeamGameOverRanks?.ranks is [var winner, ..]) ShowEffect(winner.nameInfo.teamOrderID);
    }
}
