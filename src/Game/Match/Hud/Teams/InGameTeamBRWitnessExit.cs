using GameMessages;

namespace Game;

/// <summary>For a player who is out and watches their team: takes the result as it stands, without waiting for the team's.</summary>
public class InGameTeamBRWitnessExit : Component
{
    public void OnClickQuitGame() => UILobby.Current?.ShowMessageBoxYesNo(Localization.TipsExitTeamBRWitness, Localization.ConfirmExit, Localization.ContinueWitness,
        Localization.MsgBoxTitle, static () => GameNetManager.Inst?.Send(new CmdEndWitness()), null, true);

    protected override void OnCreated() => Owner.SetActive(GameRuntimeMP.WitnessMode && GameRuntimeMP.IsTeamMate(LocalDataCenter.MyRoleID));
}
