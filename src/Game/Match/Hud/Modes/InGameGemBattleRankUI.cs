namespace Game;

/// <summary>The teams of a gem battle by their gems. It shows nothing yet.</summary>
[Unbuilt]
public class InGameGemBattleRankUI : GameNetBehaviour
{
    static InGameGemBattleRankUI? s_Inst;
    public static InGameGemBattleRankUI? Inst => s_Inst.IfAlive();

    /// <summary>Lets the team that is about to win glow, by its order; -1 is none.</summary>
    public void SetWinEffect(int teamId) { }

    protected override void OnStart() => s_Inst = this;
}
