/*
 * Sends a gather call by button or key and shows nothing yet; the words appear when a call's
 * message comes in from the own side.
 */
using GameMessages;

namespace Game;

/// <summary>Calls the own side of a biohazard match together.</summary>
public class InGameBioCommand : GameNetBehaviour
{
    public const int GatherID = InGameTeamBRCommand.GatherID;

    public UICdButton m_GatherBtn;

    public void OnGatherClick() => GameNetManager.Inst?.Send(new CmdTeamBRCommand { wordID = GatherID });

    public override void OnRpcTeamBRCommandSync(RpcTeamBRCommandSync msg)
    {
        if (!GameRuntimeMP.IsBioTeamMate(msg.roleID)) return;
        // Only the own call starts the pause, with the length that the message gives.
        if (!GameRuntimeMP.WitnessMode && msg.roleID == InGameSceneMP.Inst?.PlayerID) m_GatherBtn.StartCdTotal(msg.cdDuration);
        InGameSysInfo.Inst?.DoLocalSysInfoWords(msg.wordID, paramList: msg.paramList);
    }

    protected override void OnStart() => m_GatherBtn.Owner.SetActive(!GameRuntimeMP.WitnessMode);

    protected override void OnFrame()
    {
        // The key bypasses the button, so a hidden or counting button has to be ruled out here.
        if ((Input.Released(Key.D1) || Input.Released(Key.Pad1)) && m_GatherBtn is { Owner.Active: true, Counting: false }) OnGatherClick();
    }
}
