/*
 * Shows the box of a space, counts down to its opening and claims a share of it. MarkDirty hides
 * the box and asks for it anew; ShowBox draws the answer and keeps its id for the claim. A change
 * of player, a sent gift and a finished claim all lead back to MarkDirty, while gifts heard of
 * through ListenForGifts ask without hiding the box first.
 */
using GameMessages;

namespace Game;

/// <summary>The box that a great gift leaves in a space. After a countdown whoever is there may snatch a share.</summary>
public class MySpaceSnatchGiftManager : MySpaceTabPage
{
    /// <summary>Plays while the box can be opened.</summary>
    public Animator m_Box;
    public SceneObject m_OpenButton, m_Tips;
    public Text m_TimeText, m_SenderName;

    int m_AwardID;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        MarkDirty();
    }

    public void MarkDirty()
    {
        m_Box.Owner.SetActive(false);
        this.RenewScope().After(0, RequestSnatchGift);
    }

    public void ShowBox(HttpResponseSnatchGiftInfo box)
    {
        // A negative time stands for no box, and the id and sender are then left as they were.
        m_Box.Owner.SetActive(box.time >= 0);
        if (box.time < 0) return;
        (m_AwardID, m_SenderName.Value) = (box.id, box.sendername);
        SetOpenable(box.time <= UtcTimeStamp.Now);
        // The tips were switched just above, so they tell whether there is still time to wait.
        // With a box for 100, at 90 the countdown runs and then shows the button; from 100 on the
        // button is there at once.
        if (m_Tips.ActiveSelf) m_TimeText.CountTo(box.time, () => SetOpenable(true), static seconds => $"{seconds}{Localization.Second}");
    }

    public void OnClickOpenBtn() => this.WhileShown().Claim(new HttpRequestSnatchGift { requestRoleID = PlayerID, id = m_AwardID }, static answer =>
    {
        // A negative number means that no share was left for the player: a tip is shown and null
        // is returned in place of items.
        if (answer.received >= 0) return answer.items;
        UILobby.Current?.ShowTips(Localization.MySpaceGiftNoReceiveAwardTips);
        return null;
    }, MarkDirty);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnSendGiftSuccess, _ => MarkDirty());
        ListenForGifts(RequestSnatchGift);
        MarkDirty();
    }

    void RequestSnatchGift() => this.RenewScope().SendNoWait(new HttpRequestSnatchGiftInfo { requestRoleID = PlayerID }, ShowBox);

    void SetOpenable(bool openable)
    {
        m_Tips.SetActive(!openable);
        m_OpenButton.SetActive(openable);
        m_Box.Play(openable ? "Shake" : "Rest");
    }
}
