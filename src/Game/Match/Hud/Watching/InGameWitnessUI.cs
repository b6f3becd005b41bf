using GameMessages;

namespace Game;

/// <summary>Tells everybody how many watch, and gives those who do their controls.</summary>
public class InGameWitnessUI : GameNetBehaviour
{
    const string EXIT_WITNESS_TIPS_PREFS = "ExitWitnessTipsPrefs";

    public SceneObject m_CtrlUI, m_JoinGameButton;

    /// <summary>How many watch, on a plate that comes and goes with the number.</summary>
    public Text m_TotalWitnessText;

    int m_TotalWitnessNum, m_MyWitnessNum;

    /// <summary>Whom the spectator chose when they entered.</summary>
    public static uint InitalWitnessRoleID => GameRuntimeMP.GameLogin?.followID ?? 0;

    public override void OnWitnessTotal(RpcWitnessTotal msg) => ShowCounts(msg.num, m_MyWitnessNum);
    public override void OnWitnessMy(RpcWitnessMy msg) => ShowCounts(m_TotalWitnessNum, msg.num);

    public void OnClickQuitGame()
    {
        if (!AskToEnd()) InGameSceneMP.Inst?.BackToLobby();
    }

    /// <summary>Who is out and watches their team must end that by a command, or they get no result.</summary>
    /// <returns>False for everybody else, who may just leave.</returns>
    public static bool AskToEnd()
    {
        if (!GameRuntimeMP.WitnessMode || !GameRuntimeMP.TeamBattleRoyaleMode || !GameRuntimeMP.IsMember) return false;
        ConfirmCtrl.Inst.ShowConfirmUI(Localization.TipsExitTeamBRWitness, Localization.ConfirmExit, static () =>
            GameNetManager.Inst?.Send(new CmdEndWitness()),
            notRemindPrefs: EXIT_WITNESS_TIPS_PREFS, cancel: Localization.ContinueWitness);
        return true;
    }

    public void OnClickJoinGame()
    {
        if (GameRuntimeMP.IsCustomRoom) UILobby.Current?.ShowTips(Localization.CanNotJoinCustomRoom);
        else FriendsMatch.Enter(InitalWitnessRoleID, JoinType.JOIN_NORMAL);
    }

    protected override void OnStart()
    {
        m_CtrlUI.SetActive(GameRuntimeMP.WitnessMode);
        m_JoinGameButton.SetActive(GameRuntimeMP.Has(Trait.Join) && !GameRuntimeMP.IsCustomRoom);
        ShowCounts(m_TotalWitnessNum, m_MyWitnessNum);
    }

    void ShowCounts(int total, int mine)
    {
        (m_TotalWitnessNum, m_MyWitnessNum) = (total, mine);
        m_TotalWitnessText.Owner.Parent!.SetActive(total != 0);
        m_TotalWitnessText.Value = mine == 0 ? NumberText.Of(total) : $"{total}({mine})";
    }
}
