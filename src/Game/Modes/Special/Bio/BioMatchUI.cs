/*
 * Runs the battle royale's match screen with biohazard's own requests. They carry the area in
 * m_BestAreaID, and their answers are unpacked here for the inherited handlers.
 */
using GameMessages;

namespace Game;

public class BioMatchUI : BattleRoyaleMatchUI, IExample
{
    protected override GamePlayMode Mode => GamePlayMode.BIOHAZARD;

    /// <summary>On other days it would be sent back at once.</summary>
    string? IExample.Event => nameof(OpenModuleType.BioIntro);

    HttpRequestBioCancelMatch CancelRequest => new() { areaID = m_BestAreaID };

    protected override void RequestCancelMatch(bool manual) => Cancel(CancelRequest, answer => OnCancelAnswered(answer.success, answer.roomId, manual));

    /// <summary>
    /// Sends the same request as a manual cancel, but takes no answer, so OnCancelAnswered isn't
    /// called.
    /// </summary>
    protected override void Withdraw() => GameHttpManager.Inst?.SendNoWait(CancelRequest);

    protected override void RequestMatchStatus() => Ask(new HttpRequestBioMatch { areaID = m_BestAreaID }, MatchStatusResponse);

    protected override void OnStartFailed(int roomID) => GoBack();

    void MatchStatusResponse(HttpResponseBioMatchStatus msg)
    {
        // A cancelled match closes the mode, and its counts and room are not read.
        if (msg.isCancel) OnModeClosed();
        else OnStatus(msg.matched, msg.total, msg.roomId, interval: 1);
    }
}
