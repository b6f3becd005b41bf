using GameMessages;

namespace Game;

/// <summary>Asks whether the player wants no invitations for a while.</summary>
public class ConfirmRefuseInvitationUI : UIEventListener
{
    public void RefuseInvitation()
    {
        Owner.Get<UIPopup>()?.GoBack();
        GameHttpManager.Inst?.Send(new HttpRequestRefuseInvitation(), static _ => LocalPlayerDatabase.RefuseInvitationTime = UtcTimeStamp.Now);
    }
}
